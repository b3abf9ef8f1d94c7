import type { Product, Variant } from '../seeds/Product';
import { products } from '../seeds/productList';

/** Everything in the shop, with the prices and the stock of this moment. */
export class ProductBook {
  private readonly everything = products.map(
    (product): Product => ({
      ...product,
      variants: product.variants.map((variant) => ({ ...variant })),
    }),
  );
  private readonly byId = new Map(this.everything.map((product) => [product._id, product]));

  /** What people buy. */
  readonly all = this.everything.filter(({ isGrovioItem }) => !isGrovioItem);
  /** What the farming game sends home. Nobody else can have it, so no list, search or seller's shop shows it. */
  readonly harvests = this.everything.filter(({ isGrovioItem }) => isGrovioItem);

  with = (_id: unknown) => this.byId.get(String(_id));

  /** Older lists name a product by its number in the catalogue. */
  numbered = (itemIndex: number) => this.everything[itemIndex - 1];

  /** How much is left of one combination. With the last piece of the last one the product is sold out. */
  setStock(product: Product, variant: Variant, stock: number) {
    Object.assign(variant, { stock, soldOut: stock === 0 });
    product.soldOut = product.variants.every(({ soldOut }) => soldOut);
  }
}
