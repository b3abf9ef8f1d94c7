import { randomInt } from 'node:crypto';
import type { Clock } from '../server/Clock';
import type { User } from '../server/User';
import type { Outbox } from './Outbox';

const minute = 60_000;
const maxTriesPerCode = 5;
const maxTriesPerHour = 10;

interface SentCode {
  phoneNumber: string;
  code: string;
  goodUntil: number;
  triesLeft: number;
  wasTyped: boolean;
}

/** Why a code opens no door: it is another one; it is good for nothing any more; its number was guessed at too often. */
type Fault = 'wrong' | 'spent' | 'blocked';

/** Codes that prove a phone number. Each counts for the user who asked for it and for one number. */
export class VerificationCodes {
  private readonly sent = new Map<User, SentCode>();
  /** When somebody typed something wrong for a number. A new code or a new guest brings no further tries. */
  private readonly misses = new Map<string, number[]>();

  constructor(
    private readonly clock: Clock,
    private readonly outbox: Outbox,
  ) {}

  send(user: User, phoneNumber: string) {
    const code = String(randomInt(10_000)).padStart(4, '0');
    const goodUntil = this.clock.now().getTime() + 3 * minute;
    this.sent.set(user, {
      phoneNumber,
      code,
      goodUntil,
      triesLeft: maxTriesPerCode,
      wasTyped: false,
    });
    this.outbox.send({ to: phoneNumber, text: `[주미보] 인증번호는 ${code}입니다.`, code });
  }

  /** A right code stays good while its owner fills in the rest of a form; a wrong one costs a try. */
  faultOf(user: User, phoneNumber: unknown, code: unknown): Fault | undefined {
    const sent = this.sent.get(user);
    const now = this.clock.now().getTime();
    if (sent?.phoneNumber !== phoneNumber || !sent?.triesLeft || now >= sent.goodUntil)
      return 'spent';
    if (this.recentMisses(sent.phoneNumber).length >= maxTriesPerHour) return 'blocked';
    if (sent.code !== code) {
      this.takeTry(user);
      return 'wrong';
    }
    if (!sent.wasTyped) Object.assign(sent, { wasTyped: true, goodUntil: now + 30 * minute });
  }

  /** Something else that the owner has to know was wrong. */
  takeTry(user: User) {
    const sent = this.sent.get(user);
    if (!sent) return;
    sent.triesLeft--;
    const misses = [...this.recentMisses(sent.phoneNumber), this.clock.now().getTime()];
    this.misses.set(sent.phoneNumber, misses);
  }

  /** A code opens one door. */
  use(user: User) {
    this.sent.delete(user);
  }

  private recentMisses(phoneNumber: string) {
    const anHourAgo = this.clock.now().getTime() - 60 * minute;
    return (this.misses.get(phoneNumber) ?? []).filter((at) => at > anHourAgo);
  }
}
