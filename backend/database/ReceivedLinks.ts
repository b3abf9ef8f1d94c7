import type { User } from '../server/User';

export type LinkParams = Record<string, string | undefined>;

/** Parameters of the share links that users opened, by user and product. */
export class ReceivedLinks {
  private readonly paramsByKey = new Map<string, LinkParams>();

  find = ({ _id }: User, itemId: unknown) => this.paramsByKey.get(`${_id} ${itemId}`);

  add({ _id }: User, itemId: string, params: LinkParams) {
    this.paramsByKey.set(`${_id} ${itemId}`, params);
  }

  /** Copies the links that the guest has opened. Called when the guest signs in as an existing member. */
  copyToMember(guest: User, member: User) {
    for (const [key, params] of this.paramsByKey) {
      const [userId, itemId] = key.split(' ');
      if (userId === guest._id) this.paramsByKey.set(`${member._id} ${itemId}`, params);
    }
  }
}
