import type { Clock } from '../server/Clock';
import type { User } from '../server/User';

/** `puppy`: after the invitee accepts, a puppy lives on the inviter's farm. */
type Purpose = 'visit' | 'friend' | 'puppy';

interface Invitation {
  purpose: Purpose;
  inviter: User;
  invitee: User;
  createdAt: Date;
}

/** Invitations to the farming game. An invited guest accepts by signing up or signing in. */
export class FarmInvitations {
  private invitations: Invitation[] = [];

  constructor(private readonly clock: Clock) {}

  private accepted = (purpose: Purpose) =>
    this.invitations.filter((each) => each.purpose === purpose && !each.invitee.needsLogin);

  has = (purpose: Purpose, inviter: User, invitee: User) =>
    this.invitations.some(
      (each) => each.purpose === purpose && each.inviter === inviter && each.invitee === invitee,
    );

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

  /** Copies the invitations that the guest has received. Called when the guest signs in as an existing member. */
  copyToMember(guest: User, member: User) {
    for (const { purpose, inviter } of this.invitations.filter((each) => each.invitee === guest))
      this.add(purpose, inviter, member);
  }
}
