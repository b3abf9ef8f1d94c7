import { test as base, expect, type Page } from '@playwright/test';
import { createBackend } from '../backend/createBackend';
import { mockDate } from '../backend/mockDate';
import { listMistakes } from '../backend/requestMistakes';
import { outcomeUnknownMs } from '../src/net/timeouts';
import { deviceKeys } from '../src/platform/deviceKeys';
import { briefTimeoutMs } from '../src/platform/safeTimeOut';

interface LoggedRequest {
  method: string;
  base: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  // biome-ignore lint/suspicious/noExplicitAny: a journey reads what it knows to be there
  body: any;
  /** 0 for one whose connection a rule has dropped; none while it waits for its answer. */
  status?: number;
  isHeld?: boolean;
  mistake?: string;
  isRefused?: boolean;
}

/** For a rule: all GraphQL has one path, so the name of the query or mutation tells them apart. */
export const toGraphqlRule = (operation: string) => ({ path: '/bff/graphql', operation });

/** What a journey asks of the local backend, beside what the application asks. */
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

  /** What the application sent to this path, oldest first. */
  requests = (path = ''): Promise<LoggedRequest[]> =>
    this.call('GET', `/requests?path=${encodeURIComponent(path)}`);
  /**
   * The same once at least so many have been asked and answered: what a press causes comes later than the press. Ask it
   * before reading requests, before the next rule and before clearing the rules. All GraphQL has one path, so there the
   * name of the query or mutation tells them apart.
   */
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
  /** A rule holds a request to this path: whatever happens now comes before its answer. */
  waitUntilHeld = (path: string) =>
    expect
      .poll(async () =>
        (await this.requests(path)).some(({ isHeld, status }) => isHeld && status === undefined),
      )
      .toBe(true);
  /** The next matching requests get this instead. */
  rule = (rule: { path: string; [key: string]: unknown }) => this.call('POST', '/rules', rule);
  /** Paths at which the journey wants a change to be refused: all others have to succeed. */
  readonly allowedErrorPaths: string[] = [];
  allowErrors = (...paths: string[]) => void this.allowedErrorPaths.push(...paths);
  clearRules = () => this.call('DELETE', '/rules');
  /** Reads see the state of this many milliseconds ago, as from a lagging replica, until a reset. */
  setLag = (ms: number) => this.call('POST', '/lag', { ms });
  reset = () => this.call('POST', '/reset');
  /** What time, other people or a deployment do. */
  simulate = async (name: string, params: object = {}) =>
    (await this.call('POST', '/act', { do: name, ...params })).data;
  /** Puts shop and phone into the same time, from which both go on. */
  async setTime(time: Date | string, page: Page) {
    const now = new Date(time).getTime();
    await this.simulate('clock', { now: new Date(now).toISOString() });
    const offsetMs = now - Date.now();
    await page.addInitScript(mockDate, offsetMs);
    await page.evaluate(mockDate, offsetMs);
  }
  /** So much later that whatever the application hears of a pending operation is certain. */
  skipOutcomeUnknown = (page: Page) =>
    this.setTime(new Date(Date.now() + outcomeUnknownMs + 10_000), page);

  /** The last code that was sent to this phone. */
  getVerificationCode = async (phoneNumber: string): Promise<string | undefined> =>
    (await this.call('GET', '/outbox')).findLast(
      (message: { to: string }) => message.to === phoneNumber,
    )?.code;

  /** What a member reads at this address, also on another phone. */
  async fetchAs(phoneNumber: string, path: string) {
    const { token } = await this.simulate('user', { phoneNumber });
    const headers = { 'x-access-token': token };
    return (await (await fetch(this.origin + path, { headers })).json()).data;
  }

  /** Lets the page start as a member whose record holds this; `orders` are the member's orders. */
  async signIn(page: Page, record: Record<string, unknown> = {}) {
    // Whoever is to see the explanation of the first quests, or to be asked for stars, says so.
    const permanentMarks = {
      onboardingRBSheetOpened: true,
      reviewNudgeModal: { updatedAt: new Date().toISOString() },
      ...(record.permanentMarks as object),
    };
    const { token, user } = await this.simulate('user', { ...record, permanentMarks });
    // Only at the first start: whoever signs out stays out. A frame without an origin has no storage.
    await page.addInitScript(
      ([key, text]) =>
        window.origin === 'null' || localStorage.length || localStorage.setItem(key!, text!),
      [deviceKeys.authToken, token],
    );
    return user;
  }
}

/**
 * Every worker has a backend of its own, as it was at its start for each journey. A journey fails when the
 * application throws, asks for something that nothing answers, or wants to leave this machine.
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
      expect(errors, 'errors that the application did not catch').toEqual([]);
    },
    { auto: true },
  ],
});

export type { Backend };

/** The address at which a link starts the application. */
export const getLaunchUrl = (link: string) => `/?link=${encodeURIComponent(link)}`;
/** A link from outside that comes while the application is open. */
export const openLink = (page: Page, link: string) =>
  page.evaluate((detail) => window.dispatchEvent(new CustomEvent('app-link', { detail })), link);

/**
 * For what the application can do without, and waits for only briefly: on a busy machine it would else go on before the
 * backend's answer.
 */
export const extendBriefTimeouts = (page: Page) =>
  page.addInitScript((shortTimeout) => {
    const { setTimeout } = window;
    const setLongerTimeout = (handler: TimerHandler, ms?: number, ...values: unknown[]) =>
      setTimeout(handler, ms === shortTimeout ? 60_000 : ms, ...values);
    window.setTimeout = setLongerTimeout as typeof setTimeout;
  }, briefTimeoutMs);

/** The user looks at another application for a moment, and may press something there. */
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

/** What a new member is told over the tabs, in one notice: their coupon, and how they decided on marketing. */
export async function closeWelcomeNotice(page: Page) {
  const notice = page.getByRole('dialog', { name: /깜짝 쿠폰 도착!/ });
  await expect(notice.getByText('마케팅 정보 수신 동의 처리 결과 안내')).toBeVisible();
  await notice.getByRole('button', { name: '닫기' }).click();
  await expect(notice).toHaveCount(0);
}
