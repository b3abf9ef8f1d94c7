import type { Product, Variant } from '../seeds/Product';
import { products } from '../seeds/productList';

/** Everything in the shop, with the prices and the stock of this moment. */
export class ProductBook {
  readonly all = products.map(
    (product): Product => ({
      ...product,
      variants: product.variants.map((variant) => ({ ...variant })),
    }),
  );
  private readonly byId = new Map(this.all.map((product) => [product._id, product]));

  with = (_id: unknown) => this.byId.get(String(_id));

  /** Older lists name a product by its number in the catalogue. */
  numbered = (itemIndex: number) => this.all[itemIndex - 1];

  /** How much is left of one combination. With the last piece of the last one the product is sold out. */
  setStock(product: Product, variant: Variant, stock: number) {
    Object.assign(variant, { stock, soldOut: stock === 0 });
    product.soldOut = product.variants.every(({ soldOut }) => soldOut);
  }
}
