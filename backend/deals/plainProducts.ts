import { products } from '../seeds/productList';
import { assignedDealOf } from './dealDefinitions';

/** For tests: products with ample stock and without an age limit or deal. */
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
export const plainProduct = plainProducts.find(({ variants }) => variants.length === 1)!;
