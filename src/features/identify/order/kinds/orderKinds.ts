/*
 * Maps each identification type to the object that runs its checkout; `useTerms` looks up
 * `askTerms` here, and listing and item share one entry.
 */
import { type IdentifyOrderType, identKinds } from '@/core/codes/identification';
import { estimateOrder } from './estimateOrder';
import { itemOrder } from './itemOrder';
import type { OrderKind } from './kind';
import { photoOrder } from './photoOrder';

/**
 * The `Record` type makes a newly added `IdentifyOrderType` fail to compile until it has an entry
 * here.
 */
export const orderKinds: Record<IdentifyOrderType, OrderKind> = {
  [identKinds.photos]: photoOrder,
  [identKinds.listing]: itemOrder,
  [identKinds.item]: itemOrder,
  [identKinds.estimate]: estimateOrder,
};
