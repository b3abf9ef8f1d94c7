import { products } from '../seeds/productList';
import { assignedDealOf } from './dealDefinitions';

/** Anybody can buy them at the price they always have, and there is enough for everybody. */
export const plainProducts = products.filter(
  (product) =>
    !product.ageLimited &&
    !product.soldOut &&
    !assignedDealOf(product) &&
    product.variants.every(
      ({ stock, soldOut: isVariantSoldOut }) => stock > 100 && !isVariantSoldOut,
    ) &&
    product.variants[0]!.individualPurchasePrice > 12_000,
);
/** Of this one there is one kind only. */
export const plainProduct = plainProducts.find(({ variants }) => variants.length === 1)!;
