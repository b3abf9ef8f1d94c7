import type { Clock } from '../server/Clock';
import type { User } from '../server/User';

/** "visit" is any link to the farming game, the others ask for something besides. */
type Purpose = 'visit' | 'friend' | 'puppy';

interface Invitation {
  purpose: Purpose;
  inviter: User;
  invitee: User;
  createdAt: Date;
}

/** Who came to the farming game by whose link. A guest is remembered, and counts from the sign-up on. */
export class FarmInvitations {
  private invitations: Invitation[] = [];

  constructor(private readonly clock: Clock) {}

  private accepted = (purpose: Purpose) =>
    this.invitations.filter((each) => each.purpose === purpose && !each.invitee.needsLogin);

  has = (purpose: Purpose, inviter: User, invitee: User) =>
    this.invitations.some(
      (each) => each.purpose === purpose && each.inviter === inviter && each.invitee === invitee,
    );

  /** Answers whether it is the first one. */
  add(purpose: Purpose, inviter: User, invitee: User) {
    if (inviter === invitee || this.has(purpose, inviter, invitee)) return false;
    this.invitations.push({ purpose, inviter, invitee, createdAt: this.clock.now() });
    return true;
  }

  findAccepted = (inviter: User, purpose: Purpose) =>
    this.accepted(purpose).filter((each) => each.inviter === inviter);

  getFriends = (user: User) =>
    this.accepted('friend').flatMap(({ inviter, invitee }) =>
      inviter === user ? invitee : invitee === user ? inviter : [],
    );

  /** The member signs in on the device of the guest who came by them. */
  copyToMember(guest: User, member: User) {
    for (const { purpose, inviter } of this.invitations.filter((each) => each.invitee === guest))
      this.add(purpose, inviter, member);
  }
}
