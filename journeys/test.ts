import { test as base, expect, type Page } from '@playwright/test';
import { createBackend } from '../backend/createBackend';
import { listMistakes } from '../backend/requestMistakes';
import { setDateOffset } from '../backend/setDateOffset';
import { outcomeUnknownMs } from '../src/net/timeouts';
import { deviceKeys } from '../src/platform/deviceKeys';
import { briefTimeoutMs } from '../src/platform/safeTimeOut';

interface LoggedRequest {
  method: string;
  base: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  // biome-ignore lint/suspicious/noExplicitAny: journeys know which fields their requests have
  body: any;
  /** The response's status: `undefined` before there is a response, 0 if a `drop` rule closed the connection. */
  status?: number;
  isHeld?: boolean;
  mistake?: string;
  isRefused?: boolean;
}

/** Selects one GraphQL operation for `rule`. The path alone would match all operations. */
export const toGraphqlRule = (operation: string) => ({ path: '/bff/graphql', operation });

class Backend {
  constructor(readonly origin: string) {}

  private async call(method: string, path: string, body?: unknown) {
    const response = await fetch(`${this.origin}/__local${path}`, {
      method,
      ...(body === undefined
        ? {}
        : { body: JSON.stringify(body), headers: { 'content-type': 'application/json' } }),
    });
    const payload = await response.json();
    if (!response.ok) throw new Error(`${method} ${path}: ${JSON.stringify(payload)}`);
    return payload;
  }

  /** Returns the requests to this path, oldest first. Without a path, returns all requests. */
  requests = (path = ''): Promise<LoggedRequest[]> =>
    this.call('GET', `/requests?path=${encodeURIComponent(path)}`);
  /** Waits until at least `times` requests to this path have completed, and returns them. */
  async waitForRequests(path: string, times = 1, operation?: string): Promise<LoggedRequest[]> {
    let completed: LoggedRequest[] = [];
    await expect
      .poll(
        async () => {
          completed = (await this.requests(path)).filter(
            ({ status, body }) =>
              status !== undefined &&
              (!operation || new RegExp(`^(query|mutation) ${operation}\\b`).test(body?.query)),
          );
          return completed.length;
        },
        { message: `requests to ${operation ?? path}`, intervals: [20, 50, 100] },
      )
      .toBeGreaterThanOrEqual(times);
    return completed;
  }
  waitUntilHeld = (path: string) =>
    expect
      .poll(async () =>
        (await this.requests(path)).some(({ isHeld, status }) => isHeld && status === undefined),
      )
      .toBe(true);
  /**
   * Changes or delays responses, `times` times or until `clearRules`. `drop` loses the request, `lose` only the
   * response.
   */
  rule = (rule: { path: string; [key: string]: unknown }) => this.call('POST', '/rules', rule);
  /** A journey fails if the backend refuses a change, except on these paths. */
  readonly allowedErrorPaths: string[] = [];
  allowErrors = (...paths: string[]) => void this.allowedErrorPaths.push(...paths);
  clearRules = () => this.call('DELETE', '/rules');
  /** Simulates a lagging replica: most reads return the state from about `ms` milliseconds ago. */
  setLag = (ms: number) => this.call('POST', '/lag', { ms });
  reset = () => this.call('POST', '/reset');
  /** Changes the backend's state, such as its time or the status of an order. `name` is a key of `simulations`. */
  simulate = async (name: string, params: object = {}) =>
    (await this.call('POST', '/act', { do: name, ...params })).data;
  async setTime(time: Date | string, page: Page) {
    const now = new Date(time).getTime();
    await this.simulate('clock', { now: new Date(now).toISOString() });
    const offsetMs = now - Date.now();
    await page.addInitScript(setDateOffset, offsetMs);
    await page.evaluate(setDateOffset, offsetMs);
  }
  /** Moves the clocks of the app and the backend forward by more than `outcomeUnknownMs`. */
  skipOutcomeUnknown = (page: Page) =>
    this.setTime(new Date(Date.now() + outcomeUnknownMs + 10_000), page);

  getVerificationCode = async (phoneNumber: string): Promise<string | undefined> =>
    (await this.call('GET', '/outbox')).findLast(
      (message: { to: string }) => message.to === phoneNumber,
    )?.code;

  async fetchAs(phoneNumber: string, path: string) {
    const { token } = await this.simulate('user', { phoneNumber });
    const headers = { 'x-access-token': token };
    return (await (await fetch(this.origin + path, { headers })).json()).data;
  }

  /** Signs in a member with the fields of `record`. Creates the member if `phoneNumber` is missing or unknown. */
  async signIn(page: Page, record: Record<string, unknown> = {}) {
    // Hides the onboarding and the request for a rating by default.
    const permanentMarks = {
      onboardingRBSheetOpened: true,
      reviewNudgeModal: { updatedAt: new Date().toISOString() },
      ...(record.permanentMarks as object),
    };
    const { token, user } = await this.simulate('user', { ...record, permanentMarks });
    // Stores the token only on the first page load, so that the user can sign out later. Skips sandboxed iframes, which
    // have no `localStorage`.
    await page.addInitScript(
      ([key, text]) =>
        window.origin === 'null' || localStorage.length || localStorage.setItem(key!, text!),
      [deviceKeys.authToken, token],
    );
    return user;
  }
}

/**
 * Resets the backend before each journey. A journey fails if the app throws an uncaught error, sends a faulty request
 * or contacts another machine.
 */
export const test = base.extend<{ backend: Backend }, { workerBackend: Backend }>({
  workerBackend: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the fixtures from the pattern
    async ({}, use) => {
      const { origin, close } = await createBackend();
      await use(new Backend(origin));
      await close();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ workerBackend }, use) => use(workerBackend.origin),
  backend: [
    async ({ workerBackend, context }, use) => {
      const errors: string[] = [];
      const externalRequests: string[] = [];
      context.on('weberror', (event) => errors.push(event.error().stack ?? ''));
      context.on('console', (message) => {
        if (message.text().includes('only on this device')) errors.push(message.text());
      });
      context.on('request', (request) => {
        const { protocol, hostname } = new URL(request.url());
        if (protocol.startsWith('http') && hostname !== 'localhost')
          externalRequests.push(request.url());
      });

      await workerBackend.reset();
      if (process.env.LAG) await workerBackend.setLag(Number(process.env.LAG));
      await use(workerBackend);

      const allowedErrorPaths = workerBackend.allowedErrorPaths.splice(0);
      expect(listMistakes(await workerBackend.requests(), allowedErrorPaths)).toEqual([]);
      expect(externalRequests, 'requests to other machines').toEqual([]);
      expect(errors, 'uncaught errors').toEqual([]);
    },
    { auto: true },
  ],
});

export type { Backend };

export const getLaunchUrl = (link: string) => `/?link=${encodeURIComponent(link)}`;
/** Delivers a link while the app is open. */
export const openLink = (page: Page, link: string) =>
  page.evaluate((detail) => window.dispatchEvent(new CustomEvent('app-link', { detail })), link);

/** Extends `briefTimeoutMs`, because experiments and deals may load slowly on a busy machine. */
export const extendBriefTimeouts = (page: Page) =>
  page.addInitScript((shortTimeout) => {
    const { setTimeout } = window;
    const setLongerTimeout = (handler: TimerHandler, ms?: number, ...values: unknown[]) =>
      setTimeout(handler, ms === shortTimeout ? 60_000 : ms, ...values);
    window.setTimeout = setLongerTimeout as typeof setTimeout;
  }, briefTimeoutMs);

export async function leaveAndReturn(page: Page, whileAway?: () => Promise<unknown>) {
  for (const state of ['hidden', 'visible']) {
    if (state === 'visible') await whileAway?.();
    await page.evaluate((visibilityState) => {
      Object.defineProperty(document, 'visibilityState', {
        value: visibilityState,
        configurable: true,
      });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  }
}

export { expect };

export async function closeWelcomeNotice(page: Page) {
  const notice = page.getByRole('dialog', { name: /깜짝 쿠폰 도착!/ });
  await expect(notice.getByText('마케팅 정보 수신 동의 처리 결과 안내')).toBeVisible();
  await notice.getByRole('button', { name: '닫기' }).click();
  await expect(notice).toHaveCount(0);
}
