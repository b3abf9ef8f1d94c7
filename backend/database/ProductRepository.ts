import { isSoldWithoutDeal } from '../deals/dealDefinitions';
import type { Product, Variant } from '../seeds/Product';
import { products } from '../seeds/productList';

export class ProductRepository {
  private readonly allProducts = products.map(
    (product): Product => ({
      ...product,
      variants: product.variants.map((variant) => ({ ...variant })),
    }),
  );
  private readonly byId = new Map(this.allProducts.map((product) => [product._id, product]));

  readonly all = this.allProducts.filter(({ isGrovioItem }) => !isGrovioItem);
  /** Only players of the farming game get these products. Ordinary lists omit them. */
  readonly farmProducts = this.allProducts.filter(({ isGrovioItem }) => isGrovioItem);

  /** Omits products that are sold out, sold only in a deal, or meant for shared links. */
  getListed = () =>
    this.all.filter(
      (product) => !product.soldOut && !product.isViralItem && isSoldWithoutDeal(product),
    );

  getOnSale = () => this.getListed().filter(({ ageLimited }) => !ageLimited);

  findById = (_id: unknown) => this.byId.get(String(_id));

  findByIndex = (itemIndex: number) => this.allProducts[itemIndex - 1];

  /** A negative `quantity` puts products back into stock. */
  recordSale(product: Product, variant: Variant, quantity: number) {
    const stock = variant.stock - quantity;
    Object.assign(variant, { stock, soldOut: stock === 0 });
    product.soldOut = product.variants.every(({ soldOut }) => soldOut);
    product.totalOrderQuantity = Math.max(0, product.totalOrderQuantity + quantity);
  }
}
