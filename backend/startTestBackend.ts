import { AppConfig } from '../src/config/AppConfig';
import { createBackend } from './createBackend';
import { listMistakes } from './requestMistakes';
import type { RequestLogEntry } from './server/RequestLog';

/** Tests that put something in the place of `fetch` still reach the backend itself. */
const { fetch } = globalThis;

interface LoggedRequest {
  method: string;
  /** None while it waits for its answer. */
  status?: number;
  isHeld?: boolean;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
}

/** Starts a backend on a free port and points the application's addresses to it, for a test in the same process. */
export async function startTestBackend() {
  const backend = await createBackend();
  const oldOrigin = new URL(AppConfig.backendUrl).origin;
  const replaceOrigin = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(replaceOrigin);
    return typeof value === 'string' ? value.replace(oldOrigin, backend.origin) : value;
  };
  for (const [key, value] of Object.entries(AppConfig))
    Object.assign(AppConfig, { [key]: replaceOrigin(value) });

  /** Sends a request as the application does, and reads the answer. */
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
  /** Uses a call under "/__local": with a body it is sent, else read. */
  const callLocalApi = (path: string, body?: object) =>
    call(body ? 'POST' : 'GET', `/__local/${path}`, body);
  /** What time and other people do, as in `act('ship', { orderId })`. */
  const simulate = async (name: string, params: object = {}) =>
    (await callLocalApi('act', { do: name, ...params })).data;
  /** What the application sent to this path, oldest first. */
  const requests = (path: string): Promise<LoggedRequest[]> =>
    callLocalApi(`requests?path=${path}`);
  /** With the name of a GraphQL query or mutation the rules for all others stay. */
  const clearRules = (operation = '') => call('DELETE', `/__local/rules?operation=${operation}`);
  /** What a call sends without waiting for it arrives later: gives the requests to a path once so many were answered. */
  const waitForRequests = async (path: string, times = 1) => {
    for (;;) {
      const completed = (await requests(path)).filter(({ status }) => status !== undefined);
      if (completed.length >= times) return completed;
    }
  };
  /** A rule holds a request to this path: whatever happens now comes before its answer. */
  const waitUntilHeld = async (path: string) => {
    while (!(await requests(path)).some(({ status, isHeld }) => isHeld && status === undefined));
  };
  /** Paths at which the test wants a change to be refused, or doesn't mind: all others have to succeed. */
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

/** A backend for all tests of a file, whose first line this is. Each test finds it as if it had just started. */
export function testBackend() {
  const backend = {} as Awaited<ReturnType<typeof startTestBackend>>;
  beforeAll(async () => {
    Object.assign(backend, await startTestBackend());
  });
  beforeEach(() => backend.callLocalApi('reset', {}));
  afterEach(async () => {
    // An answer that comes later would reach the next test.
    await backend.clearRules();
    let requests: RequestLogEntry[];
    do requests = await backend.callLocalApi('requests');
    while (requests.some(({ status }) => status === undefined));
    expect(listMistakes(requests, backend.allowedErrorPaths.splice(0))).toEqual([]);
  });
  afterAll(() => backend.close());
  return backend;
}
