import { AppConfig } from '../src/config/AppConfig';
import { createBackend } from './createBackend';
import { listMistakes } from './requestMistakes';
import type { RequestLogEntry } from './server/RequestLog';

/** The real `fetch`, even if a test mocks the global function. */
const { fetch } = globalThis;

interface LoggedRequest {
  method: string;
  /** `undefined` until the response is sent. 0 if a `drop` rule closed the connection. */
  status?: number;
  isHeld?: boolean;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
}

/** Starts a backend on a free port and points the base URLs in `AppConfig` to it. */
export async function startTestBackend() {
  const backend = await createBackend();
  const oldOrigin = new URL(AppConfig.backendUrl).origin;
  const replaceOrigin = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(replaceOrigin);
    return typeof value === 'string' ? value.replace(oldOrigin, backend.origin) : value;
  };
  for (const [key, value] of Object.entries(AppConfig))
    Object.assign(AppConfig, { [key]: replaceOrigin(value) });

  const call = async (method: string, path: string, body?: unknown, token = '') => {
    const isForm = body instanceof FormData;
    const type = body !== undefined && !isForm && { 'content-type': 'application/json' };
    const response = await fetch(backend.origin + path, {
      method,
      headers: { 'x-access-token': token, ...type },
      body: isForm ? body : JSON.stringify(body),
    });
    return response.json();
  };
  const callLocalApi = (path: string, body?: object) =>
    call(body ? 'POST' : 'GET', `/__local/${path}`, body);
  /** Simulates an event, for example `simulate('ship', { orderId })`. */
  const simulate = async (name: string, params: object = {}) =>
    (await callLocalApi('act', { do: name, ...params })).data;
  /** Returns the requests to this path, oldest first. */
  const requests = (path: string): Promise<LoggedRequest[]> =>
    callLocalApi(`requests?path=${path}`);
  const clearRules = (operation = '') => call('DELETE', `/__local/rules?operation=${operation}`);
  /** Waits until this many requests to the path have completed. */
  const waitForRequests = async (path: string, times = 1) => {
    for (;;) {
      const completed = (await requests(path)).filter(({ status }) => status !== undefined);
      if (completed.length >= times) return completed;
    }
  };
  /** Waits until a `hold` rule delays a request to this path. */
  const waitUntilHeld = async (path: string) => {
    while (!(await requests(path)).some(({ status, isHeld }) => isHeld && status === undefined));
  };
  /** A test fails if the backend refuses a change, except on these paths. */
  const allowedErrorPaths: string[] = [];
  const allowErrors = (...paths: string[]) => void allowedErrorPaths.push(...paths);
  return {
    ...backend,
    call,
    callLocalApi,
    simulate,
    requests,
    clearRules,
    waitForRequests,
    waitUntilHeld,
    allowedErrorPaths,
    allowErrors,
  };
}

/** Provides a backend and resets it before each test. Call this before hooks that use it. */
export function testBackend() {
  const backend = {} as Awaited<ReturnType<typeof startTestBackend>>;
  beforeAll(async () => {
    Object.assign(backend, await startTestBackend());
  });
  beforeEach(() => backend.callLocalApi('reset', {}));
  afterEach(async () => {
    // Waits for all responses, because a late response would reach the next test.
    await backend.clearRules();
    let requests: RequestLogEntry[];
    do requests = await backend.callLocalApi('requests');
    while (requests.some(({ status }) => status === undefined));
    expect(listMistakes(requests, backend.allowedErrorPaths.splice(0))).toEqual([]);
  });
  afterAll(() => backend.close());
  return backend;
}
