import { randomInt } from 'node:crypto';
import type { Clock } from '../server/Backend';
import type { User } from './Accounts';
import type { Outbox } from './Outbox';

const minute = 60_000;
const tries = 5;

interface SentCode {
  phoneNumber: string;
  code: string;
  goodUntil: number;
  triesLeft: number;
  wasTyped: boolean;
}

/** Codes that prove a phone number. Each counts for the user who asked for it and for one number. */
export class VerificationCodes {
  private readonly sent = new Map<User, SentCode>();

  constructor(
    private readonly clock: Clock,
    private readonly outbox: Outbox,
  ) {}

  send(user: User, phoneNumber: string) {
    const code = String(randomInt(10_000)).padStart(4, '0');
    const goodUntil = this.clock.now().getTime() + 3 * minute;
    this.sent.set(user, { phoneNumber, code, goodUntil, triesLeft: tries, wasTyped: false });
    this.outbox.send({ to: phoneNumber, text: `[주미보] 인증번호는 ${code}입니다.`, code });
  }

  /** A right code stays good while its owner fills in the rest of a form; a wrong one costs a try. */
  accepts(user: User, phoneNumber: unknown, code: unknown) {
    const sent = this.sent.get(user);
    const now = this.clock.now().getTime();
    if (!sent || sent.phoneNumber !== phoneNumber) return false;
    if (!sent.triesLeft || now >= sent.goodUntil) return false;
    if (sent.code !== code) {
      sent.triesLeft--;
      return false;
    }
    if (!sent.wasTyped) Object.assign(sent, { wasTyped: true, goodUntil: now + 30 * minute });
    return true;
  }

  /** Something else that the owner has to know was wrong. */
  takeTry(user: User) {
    const sent = this.sent.get(user);
    if (sent?.triesLeft) sent.triesLeft--;
  }

  /** A code opens one door. */
  use(user: User) {
    this.sent.delete(user);
  }
}
