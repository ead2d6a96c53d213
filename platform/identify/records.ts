import { records } from '../records';
import type { IdentOrder } from './orders';

export const identOrders = records((): IdentOrder[] => []);
