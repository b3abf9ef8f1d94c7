import type { PurchaseSlot } from '../PurchaseSlot';

/** The options of the product to choose among. Nothing can be chosen yet. */
export const ProductDetailOptions = (_: PurchaseSlot) => null;
