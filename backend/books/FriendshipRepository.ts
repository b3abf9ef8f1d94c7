import type { Clock } from '../server/Clock';
import type { User } from '../server/User';

interface Friendship {
  /** The one who asked comes first. */
  between: [User, User];
  at: string;
  /** Since when they are friends. */
  acceptedAt?: string;
  confirmedBy: Set<User>;
}

/** Who is a friend of whom, and who has asked to be one. The records of the users say the same. */
export class FriendshipRepository {
  private readonly bonds: Friendship[] = [];

  constructor(private readonly clock: Clock) {}

  private now = () => this.clock.now().toISOString();

  private between = (one: User, other: User) =>
    this.bonds.find(({ between }) => between.includes(one) && between.includes(other));

  private write(user: User) {
    const of = (isMeant: (bond: Friendship) => boolean) =>
      this.bonds
        .filter((bond) => bond.between.includes(user) && isMeant(bond))
        .map(({ between }) => between.find((each) => each !== user)!._id);
    user.friendIds = of(({ acceptedAt }) => acceptedAt !== undefined);
    user.friendRequesterIds = of((bond) => !bond.acceptedAt && bond.between[1] === user);
    user.friendRequesteeIds = of((bond) => !bond.acceptedAt && bond.between[0] === user);
  }

  /** Answers whether the two are friends now, because the other one had asked before. */
  ask(one: User, other: User, at = this.now()) {
    const bond = this.between(one, other);
    if (bond) return this.accept(one, other);
    this.bonds.push({ between: [one, other], at, confirmedBy: new Set() });
    for (const user of [one, other]) this.write(user);
    return false;
  }

  /** Only whoever was asked can. */
  accept(one: User, other: User, at = this.now()) {
    const bond = this.between(one, other);
    if (!bond || (!bond.acceptedAt && bond.between[1] !== one)) return false;
    bond.acceptedAt ??= at;
    for (const user of bond.between) this.write(user);
    return true;
  }

  end(one: User, other: User) {
    const bond = this.between(one, other);
    if (!bond) return false;
    this.bonds.splice(this.bonds.indexOf(bond), 1);
    for (const user of bond.between) this.write(user);
    return true;
  }

  confirm(user: User, friendIds: readonly string[]) {
    for (const { between, confirmedBy } of this.bonds)
      if (between.some(({ _id }) => friendIds.includes(_id))) confirmedBy.add(user);
  }

  /** Open requests to the user, and the friends they have found. */
  newsOf = (user: User) =>
    this.bonds
      .filter(
        ({ between, acceptedAt }) => between.includes(user) && (acceptedAt || between[1] === user),
      )
      .map(({ between, at, acceptedAt, confirmedBy }) => ({
        other: between.find((each) => each !== user)!,
        type: acceptedAt ? 'friend-accepted' : 'friend-requested',
        createdAt: acceptedAt ?? at,
        confirmedAt: confirmedBy.has(user) ? acceptedAt : undefined,
      }));
}
