import { isSoldWithoutDeal } from '../deals/dealDefinitions';
import type { Product, Variant } from '../seeds/Product';
import { products } from '../seeds/productList';

/** All products with their current stock. */
export class ProductRepository {
  private readonly allProducts = products.map(
    (product): Product => ({
      ...product,
      variants: product.variants.map((variant) => ({ ...variant })),
    }),
  );
  private readonly byId = new Map(this.allProducts.map((product) => [product._id, product]));

  /** All products except farm products. */
  readonly all = this.allProducts.filter(({ isGrovioItem }) => !isGrovioItem);
  /**
   * Harvests of the farming game. Ordinary lists, search and sellers' shops omit them, because only players get them.
   */
  readonly farmProducts = this.allProducts.filter(({ isGrovioItem }) => isGrovioItem);

  /** Returns the products for ordinary lists. Omits products that are sold out, link-only or sold only in a deal. */
  getListed = () =>
    this.all.filter(
      (product) => !product.soldOut && !product.isViralItem && isSoldWithoutDeal(product),
    );

  /** Listed products without an age limit. */
  getOnSale = () => this.getListed().filter(({ ageLimited }) => !ageLimited);

  findById = (_id: unknown) => this.byId.get(String(_id));

  /** Some lists identify products by their number in the catalog. */
  findByIndex = (itemIndex: number) => this.allProducts[itemIndex - 1];

  /**
   * Subtracts `quantity` from the variant's stock. A negative quantity returns pieces. The product is sold out when all
   * its variants are.
   */
  recordSale(product: Product, variant: Variant, quantity: number) {
    const stock = variant.stock - quantity;
    Object.assign(variant, { stock, soldOut: stock === 0 });
    product.soldOut = product.variants.every(({ soldOut }) => soldOut);
    product.totalOrderQuantity = Math.max(0, product.totalOrderQuantity + quantity);
  }
}
