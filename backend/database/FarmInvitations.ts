import type { Clock } from '../server/Clock';
import type { User } from '../server/User';

/** What the invitee did: opened the farming game, became a farm friend or brought a puppy. */
type Purpose = 'visit' | 'friend' | 'puppy';

interface Invitation {
  purpose: Purpose;
  inviter: User;
  invitee: User;
  createdAt: Date;
}

/**
 * Records who followed an invitation to the farming game, and who sent it. Invited guests count only after they sign
 * up.
 */
export class FarmInvitations {
  private invitations: Invitation[] = [];

  constructor(private readonly clock: Clock) {}

  private accepted = (purpose: Purpose) =>
    this.invitations.filter((each) => each.purpose === purpose && !each.invitee.needsLogin);

  has = (purpose: Purpose, inviter: User, invitee: User) =>
    this.invitations.some(
      (each) => each.purpose === purpose && each.inviter === inviter && each.invitee === invitee,
    );

  /** Returns `false` for repeated invitations and for users who invite themselves. */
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

  /** Called when the member signs in on the guest's device. */
  copyToMember(guest: User, member: User) {
    for (const { purpose, inviter } of this.invitations.filter((each) => each.invitee === guest))
      this.add(purpose, inviter, member);
  }
}
