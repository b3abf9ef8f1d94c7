import type { User } from '../server/User';

export type LinkParams = Record<string, string | undefined>;

/** By which friend's link somebody came to a product. */
export class ReceivedLinks {
  private readonly links = new Map<string, LinkParams>();

  of = ({ _id }: User, itemId: unknown) => this.links.get(`${_id} ${itemId}`);

  add({ _id }: User, itemId: string, params: LinkParams) {
    this.links.set(`${_id} ${itemId}`, params);
  }

  /** The member signs in on the device of the guest who came by them. */
  handOver(guest: User, member: User) {
    for (const [key, params] of this.links) {
      const [userId, itemId] = key.split(' ');
      if (userId === guest._id) this.links.set(`${member._id} ${itemId}`, params);
    }
  }
}
