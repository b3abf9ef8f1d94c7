import { waitFor } from '@testing-library/react-native';
import type { testBackend } from '../../backend/startTestBackend';
import type { Phone } from './buyInTest';
import { advancePastOutcomeUnknown, createPhone } from './phoneInTest';

type TestBackend = ReturnType<typeof testBackend>;

export const buyer = { phoneNumber: '01011112222' };

/** A change that the buyer can ask for, and what they read of it. */
export interface LostResponseCase {
  userFields: Record<string, unknown>;
  path: string;
  /** Where others ask something else of the same path. */
  method?: string;
  /** Starts the application and goes as far as the last press. */
  prepare: (phone: Phone) => Promise<unknown>;
  press: (phone: Phone) => Promise<unknown>;
  /** Where the buyer arrives when it is done. */
  doneText: string;
  /** The backend hears of it by another way as well, and can say so at once. */
  hasOtherConfirmation?: true;
  unknownText: string;
  /** What they are told later, wherever they are. */
  lateDoneText: string;
  lateNotDoneText: string;
  /** How often it has been done. */
  count: (phone: Phone) => Promise<number>;
}

/**
 * For tests only: a connection breaks after the work, and what stands below the shop sends the request again by itself, as
 * browsers do. The shop hears the second answer alone. Gives what ends it.
 */
export function mockDuplicateRequests(backend: TestBackend, path: string) {
  backend.allowErrors(path);
  const { fetch: send } = globalThis;
  const fetchSpy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, options) => {
    const isMatch = options?.method !== 'GET' && String(url).endsWith(path);
    if (isMatch) await send(url, options);
    return send(url, options);
  });
  return () => fetchSpy.mockRestore();
}

/** When the connection breaks, and whether the work is done. Who asks meanwhile how it stands hears "not yet". */
const connectionLosses = {
  'after the work': { rule: { lose: true }, isDone: true, isKnownAtOnce: true },
  'before the work, which is never done': { rule: { drop: true }, isDone: false },
  'while the work goes on': { rule: { lose: true, hold: true }, isDone: true },
};

const findRequests = async (
  backend: TestBackend,
  { path, method }: Pick<LostResponseCase, 'path' | 'method'>,
) => (await backend.requests(path)).filter((request) => !method || request.method === method);

/** The request has arrived, and a rule holds it. */
export const waitForHeldRequest = (backend: TestBackend, path: string, method?: string) =>
  waitFor(async () => {
    const requests = await findRequests(backend, { path, method });
    expect(requests.map(({ status, isHeld }) => isHeld && status === undefined)).toEqual([true]);
  });

/** Whatever was done of it is done. */
const waitForResponses = (
  backend: TestBackend,
  testCase: Pick<LostResponseCase, 'path' | 'method'>,
) =>
  waitFor(async () => {
    const requests = await findRequests(backend, testCase);
    expect(requests.filter(({ status }) => status === undefined)).toEqual([]);
  });

/** The backend has had its time. What the buyer is told then is true, and they can try again if nothing was done. */
async function expectLateOutcome(
  backend: TestBackend,
  phone: Phone,
  testCase: LostResponseCase,
  isDone: boolean,
) {
  await waitForResponses(backend, testCase);
  phone.leaveAndReturn();
  await phone.answerDialog(isDone ? testCase.lateDoneText : testCase.lateNotDoneText);
  expect(await findRequests(backend, testCase)).toHaveLength(1);
  if (isDone) return;
  phone.close();
  await testCase.prepare(phone);
  await testCase.press(phone);
  await phone.waitForMessage(testCase.doneText);
}

/** For tests only: whenever the connection breaks, one request has left, and the buyer learns what is true. */
export const testLostResponses = (
  backend: TestBackend,
  testCases: Record<string, LostResponseCase>,
) =>
  describe.each(Object.entries(testCases))('%s', (_label, testCase) => {
    const { userFields, path, method, hasOtherConfirmation = false } = testCase;
    const requestRule = { path, ...(method && { method }) };
    test.each(Object.entries(connectionLosses))(
      'loses its answer %s',
      async (_label, connectionLoss) => {
        const phone = await createPhone(backend, userFields);
        await testCase.prepare(phone);
        await backend.callLocalApi('rules', { ...requestRule, ...connectionLoss.rule, times: 1 });
        await testCase.press(phone);
        if (hasOtherConfirmation || 'isKnownAtOnce' in connectionLoss) {
          await phone.waitForMessage(testCase.doneText);
          expect(await findRequests(backend, testCase)).toHaveLength(1);
        } else {
          await phone.answerDialog(testCase.unknownText, '닫기');
          await backend.clearRules();
          advancePastOutcomeUnknown();
          await expectLateOutcome(backend, phone, testCase, connectionLoss.isDone);
        }
        expect(await testCase.count(phone)).toBe(1);
      },
    );

    test.each([
      ['done all the same', true],
      ['never done', false],
    ])('is %s if the application is closed meanwhile, and told later', async (_label, isDone) => {
      const phone = await createPhone(backend, userFields);
      await testCase.prepare(phone);
      await backend.callLocalApi('rules', { ...requestRule, drop: !isDone, hold: true });
      testCase.press(phone);
      await waitForHeldRequest(backend, path, method);
      phone.close();
      await backend.clearRules();
      await waitForResponses(backend, testCase);
      advancePastOutcomeUnknown();
      phone.open();
      await expectLateOutcome(backend, phone, testCase, isDone || hasOtherConfirmation);
      expect(await testCase.count(phone)).toBe(1);
    });
  });
