import type { PurchaseSlot } from '../PurchaseSlot';

/** The buyer's own teams for the product that still gather. None can be opened yet. */
export const ProductDetailMyTeamDeals = (_: PurchaseSlot) => null;
