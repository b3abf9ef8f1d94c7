/*
 * Generates tests which check that the app ends up showing what the backend has really done after
 * a lost connection or a restart. `testLostResponses` takes each case through the same path:
 * prepare the screen, set a backend rule, press the button, and compare the messages and the count
 * with the expected outcome. The waiting helpers poll the backend's list of requests through
 * `findRequests`. Tests whose outcome is open at first end in `expectLateOutcome`.
 */
import { waitFor } from '@testing-library/react-native';
import type { testBackend } from '../../backend/startTestBackend';
import type { Phone } from './buyInTest';
import { advancePastOutcomeUnknown, createPhone } from './phoneInTest';

type TestBackend = ReturnType<typeof testBackend>;

export const buyer = { phoneNumber: '01011112222' };

/**
 * `prepare` must stop just before the request, because the rule is set between `prepare` and
 * `press`. It must also work a second time after `phone.close()`, as a failed operation is
 * attempted again.
 */
export interface LostResponseCase {
  userFields: Record<string, unknown>;
  path: string;
  /**
   * If it's missing, rules and checks apply to requests of any method on `path`.
   */
  method?: string;
  prepare: (phone: Phone) => Promise<unknown>;
  press: (phone: Phone) => Promise<unknown>;
  doneText: string;
  /** Whether KakaoPay confirms the payment to the backend. */
  hasOtherConfirmation?: true;
  unknownText: string;
  lateDoneText: string;
  lateNotDoneText: string;
  /** Returns how many times the backend has completed the operation. */
  count: (phone: Phone) => Promise<number>;
}

/** Simulates an HTTP client that sends a request twice. Returns a function that restores `fetch`. */
export function mockDuplicateRequests(backend: TestBackend, path: string) {
  backend.allowErrors(path);
  // Keeps the real function, since calling `globalThis.fetch` inside the mock would call the mock
  // again without end.
  const { fetch: send } = globalThis;
  const fetchSpy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, options) => {
    // Compares the end of the URL, so a URL with a query after the path is sent once. GET requests
    // are never doubled.
    const isMatch = options?.method !== 'GET' && String(url).endsWith(path);
    // The app sees only the second response. Waiting for the first one makes the two requests
    // arrive in sequence.
    if (isMatch) await send(url, options);
    return send(url, options);
  });
  return () => fetchSpy.mockRestore();
}

/**
 * `isDone` tells whether the operation has taken effect without a second attempt. `isKnownAtOnce`
 * is tested by its presence: with `hold` the backend hasn't finished, so the app can't learn the
 * outcome right away.
 */
const connectionLosses = {
  'after the backend has finished': { rule: { lose: true }, isDone: true, isKnownAtOnce: true },
  'before the backend has started': { rule: { drop: true }, isDone: false },
  'while the backend is still working': { rule: { lose: true, hold: true }, isDone: true },
};

const findRequests = async (
  backend: TestBackend,
  { path, method }: Pick<LostResponseCase, 'path' | 'method'>,
) => (await backend.requests(path)).filter((request) => !method || request.method === method);

export const waitForHeldRequest = (backend: TestBackend, path: string, method?: string) =>
  waitFor(async () => {
    // Expecting `[true]` demands exactly one request that is held and has no status yet. No
    // request or two requests keep it waiting.
    const requests = await findRequests(backend, { path, method });
    expect(requests.map(({ status, isHeld }) => isHeld && status === undefined)).toEqual([true]);
  });

const waitForResponses = (
  backend: TestBackend,
  testCase: Pick<LostResponseCase, 'path' | 'method'>,
) =>
  waitFor(async () => {
    // An empty list of requests passes too, so call this only once the request has been made.
    const requests = await findRequests(backend, testCase);
    expect(requests.filter(({ status }) => status === undefined)).toEqual([]);
  });

/**
 * Checks that the app later shows the true outcome. If the operation has failed, also checks that a second attempt
 * works.
 */
async function expectLateOutcome(
  backend: TestBackend,
  phone: Phone,
  testCase: LostResponseCase,
  isDone: boolean,
) {
  // The backend must have finished before the app checks, or the outcome would still be open.
  await waitForResponses(backend, testCase);
  phone.leaveAndReturn();
  await phone.answerDialog(isDone ? testCase.lateDoneText : testCase.lateNotDoneText);
  // Still one request: the app has looked up the outcome instead of sending the operation again.
  expect(await findRequests(backend, testCase)).toHaveLength(1);
  if (isDone) return;
  phone.close();
  await testCase.prepare(phone);
  await testCase.press(phone);
  await phone.waitForMessage(testCase.doneText);
}

/** Tests that the app shows the true outcome of each operation after a lost connection or a restart. */
export const testLostResponses = (
  backend: TestBackend,
  testCases: Record<string, LostResponseCase>,
) =>
  describe.each(Object.entries(testCases))('%s', (_label, testCase) => {
    const { userFields, path, method, hasOtherConfirmation = false } = testCase;
    const requestRule = { path, ...(method && { method }) };
    test.each(Object.entries(connectionLosses))(
      'shows the true outcome if the connection breaks %s',
      async (_label, connectionLoss) => {
        const phone = await createPhone(backend, userFields);
        await testCase.prepare(phone);
        // Set after `prepare`, so that its requests aren't affected. `times: 1` leaves later
        // attempts intact.
        await backend.callLocalApi('rules', { ...requestRule, ...connectionLoss.rule, times: 1 });
        await testCase.press(phone);
        if (hasOtherConfirmation || 'isKnownAtOnce' in connectionLoss) {
          await phone.waitForMessage(testCase.doneText);
          expect(await findRequests(backend, testCase)).toHaveLength(1);
        } else {
          await phone.answerDialog(testCase.unknownText, '닫기');
          // Also releases a held request, which `expectLateOutcome` waits for.
          await backend.clearRules();
          advancePastOutcomeUnknown();
          await expectLateOutcome(backend, phone, testCase, connectionLoss.isDone);
        }
        // Holds for a dropped request too, because `expectLateOutcome` has then completed a second
        // attempt.
        expect(await testCase.count(phone)).toBe(1);
      },
    );

    test.each([
      ['succeeds later', true],
      ['fails', false],
    ])(
      'shows the true outcome at the next start if the app is closed during a request that %s',
      async (_label, isDone) => {
        const phone = await createPhone(backend, userFields);
        await testCase.prepare(phone);
        await backend.callLocalApi('rules', { ...requestRule, drop: !isDone, hold: true });
        // Not awaited, because the app is closed while this request is still open.
        testCase.press(phone);
        await waitForHeldRequest(backend, path, method);
        phone.close();
        await backend.clearRules();
        await waitForResponses(backend, testCase);
        advancePastOutcomeUnknown();
        phone.open();
        // With another confirmation the operation is done even if the app's own request was
        // dropped.
        await expectLateOutcome(backend, phone, testCase, isDone || hasOtherConfirmation);
        expect(await testCase.count(phone)).toBe(1);
      },
    );
  });
