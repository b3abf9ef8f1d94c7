import type { PurchaseSlot } from '../PurchaseSlot';

/** Teams for any product that are nearly complete. None can be joined yet. */
export const ProductDetailOpenTeamDeals = (_: PurchaseSlot) => null;
