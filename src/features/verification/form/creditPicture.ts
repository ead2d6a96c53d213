import { buildSettings } from '@/core/config';

export const creditPicture = (name: string) => `${buildSettings.creditPictures}${name}.png`;
