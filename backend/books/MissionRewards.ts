import type { User } from './Accounts';

/** What somebody has earned at the services by looking at products or buying them. */
export class MissionRewards {
  private readonly namesOf = new Map<string, Set<string>>();

  of = ({ _id }: User): ReadonlySet<string> => this.namesOf.get(_id) ?? new Set();

  /** Each pays once. Gives false if that was done before. */
  add(user: User, name: string): boolean {
    if (this.of(user).has(name)) return false;
    this.namesOf.set(user._id, new Set([...this.of(user), name]));
    return true;
  }
}
