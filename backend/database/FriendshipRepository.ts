import type { Clock } from '../server/Clock';
import type { User } from '../server/User';

interface Friendship {
  /** The one who asked comes first. */
  users: [User, User];
  requestedAt: string;
  /** Since when they are friends. */
  acceptedAt?: string;
  confirmedBy: Set<User>;
}

/** Who is a friend of whom, and who has asked to be one. The records of the users say the same. */
export class FriendshipRepository {
  private readonly friendships: Friendship[] = [];

  constructor(private readonly clock: Clock) {}

  private now = () => this.clock.now().toISOString();

  private between = (user: User, otherUser: User) =>
    this.friendships.find(({ users }) => users.includes(user) && users.includes(otherUser));

  private updateUserRecord(member: User) {
    const findFriendIds = (matches: (friendship: Friendship) => boolean) =>
      this.friendships
        .filter((friendship) => friendship.users.includes(member) && matches(friendship))
        .map(({ users }) => users.find((each) => each !== member)!._id);
    member.friendIds = findFriendIds(({ acceptedAt }) => acceptedAt !== undefined);
    member.friendRequesterIds = findFriendIds(
      (friendship) => !friendship.acceptedAt && friendship.users[1] === member,
    );
    member.friendRequesteeIds = findFriendIds(
      (friendship) => !friendship.acceptedAt && friendship.users[0] === member,
    );
  }

  /** Answers whether the two are friends now, because the other one had asked before. */
  request(user: User, otherUser: User, at = this.now()) {
    const friendship = this.between(user, otherUser);
    if (friendship) return this.accept(user, otherUser);
    this.friendships.push({ users: [user, otherUser], requestedAt: at, confirmedBy: new Set() });
    for (const member of [user, otherUser]) this.updateUserRecord(member);
    return false;
  }

  /** Only whoever was asked can. */
  accept(user: User, otherUser: User, at = this.now()) {
    const friendship = this.between(user, otherUser);
    if (!friendship || (!friendship.acceptedAt && friendship.users[1] !== user)) return false;
    friendship.acceptedAt ??= at;
    for (const member of friendship.users) this.updateUserRecord(member);
    return true;
  }

  remove(user: User, otherUser: User) {
    const friendship = this.between(user, otherUser);
    if (!friendship) return false;
    this.friendships.splice(this.friendships.indexOf(friendship), 1);
    for (const member of friendship.users) this.updateUserRecord(member);
    return true;
  }

  markSeen(member: User, friendIds: readonly string[]) {
    for (const { users, confirmedBy } of this.friendships)
      if (users.some(({ _id }) => friendIds.includes(_id))) confirmedBy.add(member);
  }

  /** Open requests to the user, and the friends they have found. */
  getActivities = (member: User) =>
    this.friendships
      .filter(
        ({ users, acceptedAt }) => users.includes(member) && (acceptedAt || users[1] === member),
      )
      .map(({ users, requestedAt, acceptedAt, confirmedBy }) => ({
        otherUser: users.find((each) => each !== member)!,
        type: acceptedAt ? 'friend-accepted' : 'friend-requested',
        createdAt: acceptedAt ?? requestedAt,
        confirmedAt: confirmedBy.has(member) ? acceptedAt : undefined,
      }));
}
