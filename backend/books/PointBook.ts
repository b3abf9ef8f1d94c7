import type { User } from './Accounts';

/** The points that somebody has for coming every day. */
export class PointBook {
  private readonly byUser = new Map<string, number>();

  of = ({ _id }: Pick<User, '_id'>) => this.byUser.get(_id) ?? 0;

  /** Less than nothing takes them away. */
  add(user: Pick<User, '_id'>, points: number) {
    this.byUser.set(user._id, this.of(user) + points);
  }
}
