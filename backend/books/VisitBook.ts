import type { Product } from '../seeds/Product';
import type { User } from './Accounts';

export interface Visit {
  product: Product;
  /** Counts down, so that the latest stands first and all keep their places. */
  place: number;
}

/** The products that everybody opened, the latest first and each once. */
export class VisitBook {
  private readonly byUser = new Map<string, Visit[]>();
  private nextPlace = -1;

  of = ({ _id }: User) => this.byUser.get(_id) ?? [];

  add(user: User, product: Product) {
    const others = this.of(user).filter((visit) => visit.product !== product);
    this.byUser.set(user._id, [{ product, place: this.nextPlace-- }, ...others]);
  }
}
