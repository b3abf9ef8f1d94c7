import { test as base, expect } from '@playwright/test';
import { createBackend } from '../backend/createBackend';

interface Request {
  method: string;
  base: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  // biome-ignore lint/suspicious/noExplicitAny: a journey reads what it knows to be there
  body: any;
  status: number;
  unknown?: boolean;
}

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
    return response.json();
  }

  /** What the application sent to this path, oldest first. */
  requests = (path = ''): Promise<Request[]> =>
    this.call('GET', `/requests?path=${encodeURIComponent(path)}`);
  /** The next matching requests get this instead. */
  rule = (rule: { path: string; [key: string]: unknown }) => this.call('POST', '/rules', rule);
  clearRules = () => this.call('DELETE', '/rules');
  reset = () => this.call('POST', '/reset');
  act = (order: { do: string; [key: string]: unknown }) => this.call('POST', '/act', order);
}

/** Every worker has a backend of its own, as it was at its start for each journey. */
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
    async ({ workerBackend }, use) => {
      await workerBackend.reset();
      await use(workerBackend);
      const unanswered = (await workerBackend.requests()).filter((request) => request.unknown);
      expect(
        unanswered.map(({ method, base: prefix, path }) => `${method} /${prefix}${path}`),
        'requests that nothing in the local backend answers',
      ).toEqual([]);
    },
    { auto: true },
  ],
});

export { expect };
