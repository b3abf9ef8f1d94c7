import { setOnline } from '../platform/connection';
import { assertNoLocalUris } from './assertNoLocalUris';
import { requestSession } from './requestSession';
import { timeouts } from './timeouts';

export interface RequestOptions extends Omit<RequestInit, 'headers' | 'cache'> {
  cache?: 'no-cache';
  headers?: Record<string, string>;
  /** Timeout for the whole response. Defaults to `timeouts.default`, or `timeouts.upload` for forms. */
  timeoutMs?: number;
  /** The response has to begin within this time, and to end within `timeoutMs`. */
  responseStartTimeoutMs?: number;
  /** Marks a POST request that changes nothing. If the connection breaks, the request is sent again. */
  isReadOnly?: boolean;
}

/** Adds the session token. Only for requests to Vesma's services. */
export const withToken = <Options extends RequestOptions>(options: Options) => ({
  ...options,
  headers: { ...options.headers, 'x-access-token': requestSession.token() },
});

/** Resolves with the complete response. Redirects are errors, because the target would get the session token. */
export async function send(
  url: string,
  { timeoutMs, responseStartTimeoutMs, isReadOnly, ...options }: RequestOptions = {},
): Promise<Response> {
  assertNoLocalUris(url, options.body);
  const controller = new AbortController();
  let hasResponseStarted = false;
  const sendRequest = async () => {
    const response = await fetch(url, {
      ...options,
      // In the native app, `fetch` ignores the `cache` option and needs this header.
      headers: { ...(options.cache && { 'Cache-Control': options.cache }), ...options.headers },
      redirect: 'error',
      signal: controller.signal,
    });
    hasResponseStarted = true;
    // Reads the body here, so that the timeout also covers the body.
    return new Response((await response.text()) || null, response);
  };

  /** Repeats a read-only POST request after a broken connection. */
  const retryIfReadOnly = (failure: unknown) => {
    if (!isReadOnly || controller.signal.aborted) throw failure;
    return sendRequest();
  };

  const timers: ReturnType<typeof setTimeout>[] = [];
  const timeout = new Promise<never>((_resolve, reject) => {
    const onTimeout = () => {
      reject(new Error('fetch failed: timeout'));
      controller.abort();
    };
    const defaultMs = options.body instanceof FormData ? timeouts.upload : timeouts.default;
    timers.push(setTimeout(onTimeout, timeoutMs ?? defaultMs));
    if (responseStartTimeoutMs)
      timers.push(setTimeout(() => hasResponseStarted || onTimeout(), responseStartTimeoutMs));
  });
  const response = Promise.race([sendRequest().catch(retryIfReadOnly), timeout]).finally(() =>
    timers.forEach(clearTimeout),
  );
  response.then(
    () => setOnline(true),
    () => setOnline(false),
  );
  return response;
}
