import { waitFor } from '@testing-library/react-native';
import type { testBackend } from '../../backend/startTestBackend';
import type { Phone } from './buyInTest';
import { createPhone, skipOutcomeUnknown } from './phoneInTest';

type TestBackend = ReturnType<typeof testBackend>;

export const buyer = { phoneNumber: '01011112222' };

/** A change that the buyer can ask for, and what they read of it. */
export interface LostResponseCase {
  member: Record<string, unknown>;
  path: string;
  /** Where others ask something else of the same path. */
  method?: string;
  /** Starts the application and goes as far as the last press. */
  prepare: (phone: Phone) => Promise<unknown>;
  press: (phone: Phone) => Promise<unknown>;
  /** Where the buyer arrives when it is done. */
  done: string;
  /** The backend hears of it by another way as well, and can say so at once. */
  isHeardAnyway?: true;
  unknown: string;
  /** What they are told later, wherever they are. */
  toldDone: string;
  toldNotDone: string;
  /** How often it has been done. */
  count: (phone: Phone) => Promise<number>;
}

/**
 * For tests only: a connection breaks after the work, and what stands below the shop sends the request again by itself, as
 * browsers do. The shop hears the second answer alone. Gives what ends it.
 */
export function mockDuplicateRequests(backend: TestBackend, path: string) {
  backend.mayRefuse(path);
  const { fetch: send } = globalThis;
  const client = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    const isIt = options?.method !== 'GET' && String(address).endsWith(path);
    if (isIt) await send(address, options);
    return send(address, options);
  });
  return () => client.mockRestore();
}

/** When the connection breaks, and whether the work is done. Who asks meanwhile how it stands hears "not yet". */
const losses = {
  'after the work': { rule: { lose: true }, isDone: true, isKnownAtOnce: true },
  'before the work, which is never done': { rule: { drop: true }, isDone: false },
  'while the work goes on': { rule: { lose: true, hold: true }, isDone: true },
};

const sentBy = async (
  backend: TestBackend,
  { path, method }: Pick<LostResponseCase, 'path' | 'method'>,
) => (await backend.requests(path)).filter((request) => !method || request.method === method);

/** The request has arrived, and a rule holds it. */
export const waitForHeldRequest = (backend: TestBackend, path: string, method?: string) =>
  waitFor(async () => {
    const sent = await sentBy(backend, { path, method });
    expect(sent.map(({ status, isHeld }) => isHeld && status === undefined)).toEqual([true]);
  });

/** Whatever was done of it is done. */
const waitForResponses = (
  backend: TestBackend,
  change: Pick<LostResponseCase, 'path' | 'method'>,
) =>
  waitFor(async () => {
    const sent = await sentBy(backend, change);
    expect(sent.filter(({ status }) => status === undefined)).toEqual([]);
  });

/** The backend has had its time. What the buyer is told then is true, and they can try again if nothing was done. */
async function expectLateOutcome(
  backend: TestBackend,
  phone: Phone,
  change: LostResponseCase,
  isDone: boolean,
) {
  await waitForResponses(backend, change);
  phone.leaveAndReturn();
  await phone.answer(isDone ? change.toldDone : change.toldNotDone);
  expect(await sentBy(backend, change)).toHaveLength(1);
  if (isDone) return;
  phone.close();
  await change.prepare(phone);
  await change.press(phone);
  await phone.sees(change.done);
}

/** For tests only: whenever the connection breaks, one request has left, and the buyer learns what is true. */
export const testLostResponses = (
  backend: TestBackend,
  changes: Record<string, LostResponseCase>,
) =>
  describe.each(Object.entries(changes))('%s', (_name, change) => {
    const { member, path, method, isHeardAnyway = false } = change;
    const asked = { path, ...(method && { method }) };
    test.each(Object.entries(losses))('loses its answer %s', async (_moment, loss) => {
      const phone = await createPhone(backend, member);
      await change.prepare(phone);
      await backend.local('rules', { ...asked, ...loss.rule, times: 1 });
      await change.press(phone);
      if (isHeardAnyway || 'isKnownAtOnce' in loss) {
        await phone.sees(change.done);
        expect(await sentBy(backend, change)).toHaveLength(1);
      } else {
        await phone.answer(change.unknown, '닫기');
        await backend.clearRules();
        skipOutcomeUnknown();
        await expectLateOutcome(backend, phone, change, loss.isDone);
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
      await waitForHeldRequest(backend, path, method);
      phone.close();
      await backend.clearRules();
      await waitForResponses(backend, change);
      skipOutcomeUnknown();
      phone.open();
      await expectLateOutcome(backend, phone, change, isDone || isHeardAnyway);
      expect(await change.count(phone)).toBe(1);
    });
  });
