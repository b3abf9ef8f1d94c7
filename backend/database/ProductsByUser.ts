/*
 * Keeps a list of products for each user in memory. Each change replaces the user's array, so a
 * list that forUser returned earlier stays as it was. add removes the product first, so a product
 * that is added again moves to the front with a new, smaller position.
 */
import type { Product } from '../seeds/Product';
import type { User } from '../server/User';

type Owner = Pick<User, '_id'>;

interface Entry {
  product: Product;
  /** Cursor for paging. Newer entries have smaller numbers. */
  position: number;
}

/** A list of products for each user, newest first and without duplicates. */
export class ProductsByUser {
  private readonly byUser = new Map<string, Entry[]>();
  private nextPosition = -1;

  forUser = ({ _id }: Owner) => this.byUser.get(_id) ?? [];

  add(user: Owner, product: Product) {
    this.remove(user, product);
    const entry: Entry = { product, position: this.nextPosition-- };
    this.byUser.set(user._id, [entry, ...this.forUser(user)]);
    return entry;
  }

  remove(user: Owner, product: Product) {
    const otherEntries = this.forUser(user).filter((entry) => entry.product !== product);
    this.byUser.set(user._id, otherEntries);
  }

  /**
   * Adds the oldest product first, because add puts each one in front. The list [A, B] therefore
   * arrives as [A, B].
   */
  move(from: Owner, to: Owner) {
    const movedEntries = this.forUser(from);
    this.byUser.delete(from._id);
    for (const { product } of movedEntries.toReversed()) this.add(to, product);
    return movedEntries.length;
  }
}
