import { waitFor } from '@testing-library/react-native';
import type { testBackend } from '../../backend/startTestBackend';
import type { Phone } from './buyInTest';
import { createPhone, endDoubt } from './phoneInTest';

type TestBackend = ReturnType<typeof testBackend>;

export const buyer = { phoneNumber: '01011112222' };

/** A change that the buyer can ask for, and what they read of it. */
export interface Change {
  member: Record<string, unknown>;
  path: string;
  /** Where others ask something else of the same path. */
  method?: string;
  /** Starts the application and goes as far as the last press. */
  prepare: (phone: Phone) => Promise<unknown>;
  press: (phone: Phone) => Promise<unknown>;
  /** Where the buyer arrives when it is done. */
  done: string;
  /** The backend accepts it once, so the application sends it again instead of asking how it stands. */
  isSentAgain?: boolean;
  unknown: string;
  /** What they are told later, wherever they are. */
  toldDone: string;
  toldNotDone: string;
  /** How often it has been done. */
  count: (phone: Phone) => Promise<number>;
}

/** When the connection breaks, and whether the work is done. */
const losses = {
  'after the work': { rule: { lose: true }, isDone: true, isKnownAtOnce: true },
  'before the work, which is never done': { rule: { drop: true }, isDone: false },
};
/** Who asks how it stands hears "not yet". Sent again, it would be as if the first request had never arrived. */
const lossDuringWork = {
  'while the work goes on': { rule: { lose: true, hold: true }, isDone: true },
};

/** The request has arrived, and a rule holds it. */
export const isAtWork = (backend: TestBackend, path: string, method?: string) =>
  waitFor(async () => {
    const statuses = (await backend.requests(path))
      .filter((request) => !method || request.method === method)
      .map(({ status }) => status ?? 'waits');
    expect(statuses).toEqual(['waits']);
  });

/** The backend has had its time. What the buyer is told then is true, and they can try again if nothing was done. */
async function learnLater(backend: TestBackend, phone: Phone, change: Change, isDone: boolean) {
  await backend.heard(change.path);
  phone.leaveAndReturn();
  await phone.answer(isDone ? change.toldDone : change.toldNotDone);
  if (isDone) return;
  phone.close();
  await change.prepare(phone);
  await change.press(phone);
  await phone.sees(change.done);
}

/** For tests only: whenever the connection breaks, the buyer learns what is true, and it is done once. */
export const testLosses = (backend: TestBackend, changes: Record<string, Change>) =>
  describe.each(Object.entries(changes))('%s', (_name, change) => {
    const { member, path, method, isSentAgain = false } = change;
    const asked = { path, ...(method && { method }) };
    const moments = isSentAgain ? losses : { ...losses, ...lossDuringWork };
    test.each(Object.entries(moments))('loses its answer %s', async (_moment, loss) => {
      const phone = await createPhone(backend, member);
      await change.prepare(phone);
      await backend.local('rules', { ...asked, ...loss.rule, times: 1 });
      await change.press(phone);
      if (isSentAgain || 'isKnownAtOnce' in loss) await phone.sees(change.done);
      else {
        await phone.answer(change.unknown, '닫기');
        await backend.clearRules();
        endDoubt();
        await learnLater(backend, phone, change, loss.isDone);
      }
      expect(await change.count(phone)).toBe(1);
    });

    test.each([
      ['done all the same', true],
      ['never done', false],
    ])('is %s if the application is closed meanwhile, and told later', async (_what, isDone) => {
      const phone = await createPhone(backend, member);
      await change.prepare(phone);
      await backend.local('rules', { ...asked, drop: !isDone, hold: true });
      change.press(phone);
      await isAtWork(backend, path, method);
      phone.close();
      await backend.clearRules();
      await backend.heard(path);
      endDoubt();
      phone.open();
      await learnLater(backend, phone, change, isDone || isSentAgain);
      expect(await change.count(phone)).toBe(1);
    });
  });
