import type { Clock } from '../server/Clock';
import type { User } from '../server/User';

interface Friendship {
  /** The sender of the request comes first. */
  users: [User, User];
  requestedAt: string;
  acceptedAt?: string;
  confirmedBy: Set<User>;
}

/** Friendships and friend requests. Also updates the lists of ids in the user records. */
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

  /**
   * Adds a friend request, or accepts the other user's request if there is one. Returns whether the two are friends
   * now.
   */
  request(user: User, otherUser: User, at = this.now()) {
    const friendship = this.between(user, otherUser);
    if (friendship) return this.accept(user, otherUser);
    this.friendships.push({ users: [user, otherUser], requestedAt: at, confirmedBy: new Set() });
    for (const member of [user, otherUser]) this.updateUserRecord(member);
    return false;
  }

  /** Only the recipient of the request can accept. Returns whether the two are friends now. */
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

  /** Returns the member's friendships and received friend requests. */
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
