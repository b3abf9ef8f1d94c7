import { stableId } from '../seeds/sellerList';
import type { Clock } from '../server/Clock';
import { newId } from '../server/newId';
import type { User } from '../server/User';

/** What the backend knows of an account and tells nobody. */
interface Secrets {
  /** Eight digits: year, month, day. */
  birthday?: string;
  kakaoAccountId?: number;
  /** The guests on whose devices this member signed in: the member may take over what they left. */
  formerGuestIds: Set<string>;
}

export interface Identity {
  userName: string;
  phoneNumber: string;
  birthday: string;
  kakaoAccountId?: number;
}

const tokenForm = /^local-[0-9a-f]{24}$/;

/** Everybody who has or had an account, and the session tokens that speak for them. */
export class Accounts {
  private count = 0;
  private readonly secrets = new Map<User, Secrets>();
  private readonly byToken = new Map<string, User>();
  private readonly left: User[] = [];

  constructor(private readonly clock: Clock) {}

  everybody = () => [...this.secrets.keys()];

  userOf = (token = '') => this.byToken.get(token);

  /** The token is one of ours, but its account was deleted, or a restart has forgotten it. */
  hasVanished = (token = '') => tokenForm.test(token) && !this.byToken.has(token);

  /** The same ones after each reset: they decide on test groups, and nobody should see another shop by chance. */
  private nextId() {
    this.count++;
    return stableId(`user ${this.count}`);
  }

  addGuest(more: Partial<User> = {}) {
    const user: User = {
      _id: this.nextId(),
      userName: '',
      phoneNumber: '',
      needsLogin: true,
      isAdultAuthenticated: false,
      isVesmaTeam: false,
      isPayedUser: false,
      createdAt: this.clock.now().toISOString(),
      testGroup: {},
      permanentMarks: {},
      pushNotificationSetting: {},
      initialDynamicLinkParams: {},
      followingSellerIds: [],
      alarmingSellerIds: [],
      blockedReviewIds: [],
      friendIds: [],
      friendRequesterIds: [],
      friendRequesteeIds: [],
      contacts: [],
      addressesInfo: [],
      defaultAddressInfo: {},
      addressRegisterLogsNum: 0,
      cardsInfo: [],
      ...more,
    };
    this.secrets.set(user, { formerGuestIds: new Set() });
    return user;
  }

  /** Earlier sessions stay good, as on a second phone. */
  openSession(user: User) {
    const token = `local-${newId()}`;
    this.byToken.set(token, user);
    return token;
  }

  /** The guest becomes a member in place, with the same id and the same session. */
  makeMember(guest: User, { birthday, kakaoAccountId, ...shown }: Identity) {
    Object.assign(this.secretsOf(guest), { birthday, kakaoAccountId });
    return Object.assign(guest, {
      ...shown,
      needsLogin: false,
      registeredAt: this.clock.now().toISOString(),
    });
  }

  /** The member signs in on the guest's device. */
  takeOver(guest: User, member: User) {
    this.secretsOf(member).formerGuestIds.add(guest._id);
    return this.openSession(member);
  }

  tookOver = (member: User, guestId: string) => this.secretsOf(member).formerGuestIds.has(guestId);

  members = () => [...this.secrets.keys()].filter(({ needsLogin }) => !needsLogin);

  with = (userId: string) => [...this.secrets.keys()].find(({ _id }) => _id === userId);

  memberWithPhone = (phoneNumber: string) =>
    this.members().find((member) => member.phoneNumber === phoneNumber);

  memberWithKakao = (kakaoAccountId: number) =>
    [...this.secrets].find(([, secrets]) => secrets.kakaoAccountId === kakaoAccountId)?.[0];

  isBirthdayOf = (member: User, birthday: unknown) =>
    this.secretsOf(member).birthday === String(birthday);

  connectKakao(member: User, kakaoAccountId: number) {
    this.secretsOf(member).kakaoAccountId = kakaoAccountId;
  }

  remove(user: User) {
    this.secrets.delete(user);
    for (const [token, owner] of this.byToken) if (owner === user) this.byToken.delete(token);
    this.left.push(user);
  }

  /** The accounts that the owner of this one had before and deleted. */
  earlierAccountsOf = ({ phoneNumber }: User) =>
    this.left.filter((user) => phoneNumber && user.phoneNumber === phoneNumber);

  private secretsOf(user: User) {
    const secrets = this.secrets.get(user);
    if (!secrets) throw new Error(`no account ${user._id}`);
    return secrets;
  }
}
