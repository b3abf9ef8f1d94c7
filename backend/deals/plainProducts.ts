import { products } from '../seeds/productList';
import { assignedDealOf } from './dealDefinitions';

/** Products in stock, without an age limit or a deal. For tests. */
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
