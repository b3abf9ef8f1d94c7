import type { Clock } from '../server/Clock';
import type { User } from '../server/User';

/** "visit" is any link to the farming game, the others ask for something besides. */
type Purpose = 'visit' | 'friend' | 'puppy';

interface Invitation {
  purpose: Purpose;
  inviter: User;
  invited: User;
  at: Date;
}

/** Who came to the farming game by whose link. A guest is remembered, and counts from the sign-up on. */
export class FarmInvitations {
  private invitations: Invitation[] = [];

  constructor(private readonly clock: Clock) {}

  private counted = (purpose: Purpose) =>
    this.invitations.filter((each) => each.purpose === purpose && !each.invited.needsLogin);

  has = (purpose: Purpose, inviter: User, invited: User) =>
    this.invitations.some(
      (each) => each.purpose === purpose && each.inviter === inviter && each.invited === invited,
    );

  /** Answers whether it is the first one. */
  add(purpose: Purpose, inviter: User, invited: User) {
    if (inviter === invited || this.has(purpose, inviter, invited)) return false;
    this.invitations.push({ purpose, inviter, invited, at: this.clock.now() });
    return true;
  }

  by = (inviter: User, purpose: Purpose) =>
    this.counted(purpose).filter((each) => each.inviter === inviter);

  friendsOf = (user: User) =>
    this.counted('friend').flatMap(({ inviter, invited }) =>
      inviter === user ? invited : invited === user ? inviter : [],
    );

  /** The member signs in on the device of the guest who came by them. */
  handOver(guest: User, member: User) {
    for (const { purpose, inviter } of this.invitations.filter((each) => each.invited === guest))
      this.add(purpose, inviter, member);
  }
}
