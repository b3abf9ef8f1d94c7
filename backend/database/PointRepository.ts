import type { Clock } from '../server/Clock';
import type { User } from '../server/User';

export interface PointTransaction {
  userId: string;
  points: number;
  createdAt: string;
  reason: string;
  /** For example, the id of the order that earned the points. */
  subject?: string;
}

export class PointRepository {
  private entries: PointTransaction[] = [];

  constructor(private readonly clock: Clock) {}

  getBalance = (user: Pick<User, '_id'>) =>
    this.getEntries(user).reduce((sum, { points }) => sum + points, 0);

  getEntries = ({ _id }: Pick<User, '_id'>, reason?: string) =>
    this.entries.filter(
      (entry) => entry.userId === _id && (reason === undefined || entry.reason === reason),
    );

  /** A negative number spends points. */
  add({ _id }: Pick<User, '_id'>, points: number, reason = 'other', subject?: string) {
    const createdAt = this.clock.now().toISOString();
    this.entries = [{ userId: _id, points, createdAt, reason, subject }, ...this.entries];
  }
}
