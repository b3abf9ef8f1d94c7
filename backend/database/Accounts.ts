import { stableId } from '../seeds/stableId';
import type { Clock } from '../server/Clock';
import { newId } from '../server/newId';
import type { User } from '../server/User';

/** Account data that isn't in the user record, because the app receives the whole record. */
interface Secrets {
  /** For example "19900131". */
  birthday?: string;
  kakaoAccountId?: number;
  /** Guests who later signed in as this member. */
  formerGuestIds: Set<string>;
}

export interface Identity {
  userName: string;
  phoneNumber: string;
  birthday: string;
  kakaoAccountId?: number;
}

const tokenPattern = /^local-[0-9a-f]{24}$/;

export class Accounts {
  private count = 0;
  private readonly secrets = new Map<User, Secrets>();
  private readonly userByToken = new Map<string, User>();
  private readonly deletedUsers: User[] = [];

  constructor(private readonly clock: Clock) {}

  getAll = () => [...this.secrets.keys()];

  findByToken = (token = '') => this.userByToken.get(token);

  /** Returns `true` if the token's account was deleted or the backend was reset. */
  isExpiredToken = (token = '') => tokenPattern.test(token) && !this.userByToken.has(token);

  /** Creates the same ids after each reset, because the app derives A/B test groups from the user id. */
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

  /** Returns the token of a new session. The user's other sessions stay open. */
  openSession(user: User) {
    const token = `local-${newId()}`;
    this.userByToken.set(token, user);
    return token;
  }

  /** Turns the guest into a member with the same id and session. */
  registerMember(guest: User, { birthday, kakaoAccountId, ...profile }: Identity) {
    Object.assign(this.getSecrets(guest), { birthday, kakaoAccountId });
    return Object.assign(guest, {
      ...profile,
      needsLogin: false,
      registeredAt: this.clock.now().toISOString(),
    });
  }

  /** Signs the guest in as an existing member. */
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

  findDeletedAccounts = ({ phoneNumber }: User) =>
    this.deletedUsers.filter((user) => phoneNumber && user.phoneNumber === phoneNumber);

  private getSecrets(user: User) {
    const secrets = this.secrets.get(user);
    if (!secrets) throw new Error(`no account ${user._id}`);
    return secrets;
  }
}
