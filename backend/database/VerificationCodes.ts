import { randomInt } from 'node:crypto';
import type { Clock } from '../server/Clock';
import type { User } from '../server/User';
import type { TextMessageOutbox } from './TextMessageOutbox';

const minute = 60_000;
const maxAttemptsPerCode = 5;
const maxAttemptsPerHour = 10;

interface SentCode {
  phoneNumber: string;
  code: string;
  expiresAt: number;
  attemptsLeft: number;
  wasVerified: boolean;
}

/** `spent`: no valid code for this phone number. `blocked`: too many failed attempts. */
type CodeError = 'wrong' | 'spent' | 'blocked';

/** A code is valid for one user and one phone number. */
export class VerificationCodes {
  private readonly sent = new Map<User, SentCode>();
  /** Times of failed attempts by phone number. A new code doesn't reset the limit. */
  private readonly failures = new Map<string, number[]>();

  constructor(
    private readonly clock: Clock,
    private readonly outbox: TextMessageOutbox,
  ) {}

  send(user: User, phoneNumber: string) {
    const code = String(randomInt(10_000)).padStart(4, '0');
    const expiresAt = this.clock.now().getTime() + 3 * minute;
    this.sent.set(user, {
      phoneNumber,
      code,
      expiresAt,
      attemptsLeft: maxAttemptsPerCode,
      wasVerified: false,
    });
    this.outbox.send({ to: phoneNumber, text: `[주미보] 인증번호는 ${code}입니다.`, code });
  }

  /** After the first correct attempt the code stays valid for 30 minutes, so that the user can complete the form. */
  check(user: User, phoneNumber: unknown, code: unknown): CodeError | undefined {
    const sent = this.sent.get(user);
    const now = this.clock.now().getTime();
    if (sent?.phoneNumber !== phoneNumber || !sent?.attemptsLeft || now >= sent.expiresAt)
      return 'spent';
    if (this.getRecentFailures(sent.phoneNumber).length >= maxAttemptsPerHour) return 'blocked';
    if (sent.code !== code) {
      this.recordFailure(user);
      return 'wrong';
    }
    if (!sent.wasVerified) Object.assign(sent, { wasVerified: true, expiresAt: now + 30 * minute });
  }

  /** Also called when the user enters a wrong birth date. */
  recordFailure(user: User) {
    const sent = this.sent.get(user);
    if (!sent) return;
    sent.attemptsLeft--;
    const failures = [...this.getRecentFailures(sent.phoneNumber), this.clock.now().getTime()];
    this.failures.set(sent.phoneNumber, failures);
  }

  invalidate(user: User) {
    this.sent.delete(user);
  }

  private getRecentFailures(phoneNumber: string) {
    const anHourAgo = this.clock.now().getTime() - 60 * minute;
    return (this.failures.get(phoneNumber) ?? []).filter((failedAt) => failedAt > anHourAgo);
  }
}
