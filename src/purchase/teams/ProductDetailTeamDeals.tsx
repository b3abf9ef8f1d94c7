import type { PurchaseSlot } from '../PurchaseSlot';

/** The teams of others for the product. None can be joined yet. */
export const ProductDetailTeamDeals = (_: PurchaseSlot) => null;
