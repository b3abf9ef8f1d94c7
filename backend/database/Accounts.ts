import { stableId } from '../seeds/stableId';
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

const tokenPattern = /^local-[0-9a-f]{24}$/;

/** Everybody who has or had an account, and the session tokens that speak for them. */
export class Accounts {
  private count = 0;
  private readonly secrets = new Map<User, Secrets>();
  private readonly userByToken = new Map<string, User>();
  private readonly deletedUsers: User[] = [];

  constructor(private readonly clock: Clock) {}

  getAll = () => [...this.secrets.keys()];

  findByToken = (token = '') => this.userByToken.get(token);

  /** The token is one of ours, but its account was deleted, or a restart has forgotten it. */
  isExpiredToken = (token = '') => tokenPattern.test(token) && !this.userByToken.has(token);

  /** The same ones after each reset: they decide on test groups, and nobody should see another shop by chance. */
  private createUserId() {
    this.count++;
    return stableId(`user ${this.count}`);
  }

  addGuest(fields: Partial<User> = {}) {
    const user: User = {
      _id: this.createUserId(),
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
      ...fields,
    };
    this.secrets.set(user, { formerGuestIds: new Set() });
    return user;
  }

  /** Earlier sessions stay good, as on a second phone. */
  openSession(user: User) {
    const token = `local-${newId()}`;
    this.userByToken.set(token, user);
    return token;
  }

  /** The guest becomes a member in place, with the same id and the same session. */
  registerMember(guest: User, { birthday, kakaoAccountId, ...profile }: Identity) {
    Object.assign(this.getSecrets(guest), { birthday, kakaoAccountId });
    return Object.assign(guest, {
      ...profile,
      needsLogin: false,
      registeredAt: this.clock.now().toISOString(),
    });
  }

  /** The member signs in on the guest's device. */
  takeOver(guest: User, member: User) {
    this.getSecrets(member).formerGuestIds.add(guest._id);
    return this.openSession(member);
  }

  hasTakenOver = (member: User, guestId: string) =>
    this.getSecrets(member).formerGuestIds.has(guestId);

  getMembers = () => [...this.secrets.keys()].filter(({ needsLogin }) => !needsLogin);

  findById = (userId: string) => [...this.secrets.keys()].find(({ _id }) => _id === userId);

  findMemberByPhone = (phoneNumber: string) =>
    this.getMembers().find((member) => member.phoneNumber === phoneNumber);

  findMemberByKakaoId = (kakaoAccountId: number) =>
    [...this.secrets].find(([, secrets]) => secrets.kakaoAccountId === kakaoAccountId)?.[0];

  hasBirthday = (member: User, birthday: unknown) =>
    this.getSecrets(member).birthday === String(birthday);

  connectKakao(member: User, kakaoAccountId: number) {
    this.getSecrets(member).kakaoAccountId = kakaoAccountId;
  }

  remove(user: User) {
    this.secrets.delete(user);
    for (const [token, owner] of this.userByToken)
      if (owner === user) this.userByToken.delete(token);
    this.deletedUsers.push(user);
  }

  /** The accounts that the owner of this one had before and deleted. */
  findDeletedAccounts = ({ phoneNumber }: User) =>
    this.deletedUsers.filter((user) => phoneNumber && user.phoneNumber === phoneNumber);

  private getSecrets(user: User) {
    const secrets = this.secrets.get(user);
    if (!secrets) throw new Error(`no account ${user._id}`);
    return secrets;
  }
}
