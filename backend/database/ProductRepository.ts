import { isSoldWithoutDeal } from '../deals/dealDefinitions';
import type { Product, Variant } from '../seeds/Product';
import { products } from '../seeds/productList';

/** Everything in the shop, with the prices and the stock of this moment. */
export class ProductRepository {
  private readonly allProducts = products.map(
    (product): Product => ({
      ...product,
      variants: product.variants.map((variant) => ({ ...variant })),
    }),
  );
  private readonly byId = new Map(this.allProducts.map((product) => [product._id, product]));

  /** What people buy. */
  readonly all = this.allProducts.filter(({ isGrovioItem }) => !isGrovioItem);
  /** What the farming game sends home. Nobody else can have it, so no list, search or seller's shop shows it. */
  readonly farmProducts = this.allProducts.filter(({ isGrovioItem }) => isGrovioItem);

  /** What lists show now. Some things can only be found: by a search, by a link. */
  getListed = () =>
    this.all.filter(
      (product) => !product.soldOut && !product.isViralItem && isSoldWithoutDeal(product),
    );

  /** Of these, what everybody can buy. */
  getOnSale = () => this.getListed().filter(({ ageLimited }) => !ageLimited);

  findById = (_id: unknown) => this.byId.get(String(_id));

  /** Older lists name a product by its number in the catalog. */
  findByIndex = (itemIndex: number) => this.allProducts[itemIndex - 1];

  /**
   * Somebody orders so many pieces of one combination, or gives them back if the number is below 0. With the last piece
   * of the last one the product is sold out.
   */
  recordSale(product: Product, variant: Variant, quantity: number) {
    const stock = variant.stock - quantity;
    Object.assign(variant, { stock, soldOut: stock === 0 });
    product.soldOut = product.variants.every(({ soldOut }) => soldOut);
    product.totalOrderQuantity = Math.max(0, product.totalOrderQuantity + quantity);
  }
}
