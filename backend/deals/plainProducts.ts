import { products } from '../seeds/productList';
import { assignedDealOf } from './dealDefinitions';

/** Products without special cases, for tests: no deal, no age limit, enough stock and a price above 12,000 won. */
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
/** A plain product with only one variant. */
export const plainProduct = plainProducts.find(({ variants }) => variants.length === 1)!;
