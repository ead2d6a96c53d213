import { GoodClass } from '@/core/constants';

/** The label of a condition grade, "" for an unknown one. */
export const getDegree = (code: unknown) => (typeof code === 'number' && GoodClass[code]) || '';
