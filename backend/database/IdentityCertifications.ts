import { koreanDateOf } from '../seeds/koreanDays';
import type { Clock } from '../server/Clock';
import type { User } from '../server/User';

/** A person's data as their phone company certifies it. */
export interface IdentityCertification {
  imp_uid: string;
  name: string;
  /** For example "1990-01-01". */
  birth: string;
  phone: string;
}

const adultAge = 19;

/** Certified identities. Each person can have one certified account. */
export class IdentityCertifications {
  private readonly byId = new Map<string, IdentityCertification>();
  private readonly accountByPerson = new Map<string, User>();

  constructor(private readonly clock: Clock) {}

  add = (certification: IdentityCertification) =>
    this.byId.set(certification.imp_uid, certification);
  findByImpUid = (impUid: unknown) => this.byId.get(String(impUid));

  isAdult = ({ birth }: IdentityCertification) =>
    Number(koreanDateOf(this.clock.now()).slice(0, 4)) - Number(birth.slice(0, 4)) >= adultAge;

  findAccount = ({ name, birth }: IdentityCertification) =>
    this.accountByPerson.get(`${name} ${birth}`);
  isCertified = (user: User) => [...this.accountByPerson.values()].includes(user);
  bindAccount({ name, birth }: IdentityCertification, user: User) {
    this.accountByPerson.set(`${name} ${birth}`, user);
  }
}
