import { setOnline } from '../platform/connection';
import { assertNoLocalUris } from './assertNoLocalUris';
import { requestSession } from './requestSession';
import { timeouts } from './timeouts';

export interface RequestOptions extends Omit<RequestInit, 'headers' | 'cache'> {
  cache?: 'no-cache';
  headers?: Record<string, string>;
  /** Timeout for the whole response. Defaults to `timeouts.default`, or `timeouts.upload` for forms. */
  timeoutMs?: number;
  /** A shorter timeout until the response begins. */
  responseStartTimeoutMs?: number;
  /**
   * Set it for requests that change nothing although their method isn't GET. If the connection breaks, such a request
   * is sent again.
   */
  isReadOnly?: boolean;
}

/** Adds the session token. Use it only for requests to Vesma's services. */
export const withToken = <Options extends RequestOptions>(options: Options) => ({
  ...options,
  headers: { ...options.headers, 'x-access-token': requestSession.token() },
});

/**
 * Sends a request. Resolves with the complete response, or throws after the timeout. Redirects are errors, because the
 * session token would be sent to their target.
 */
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
      // Browsers use the `cache` option, phones only the header.
      headers: { ...(options.cache && { 'Cache-Control': options.cache }), ...options.headers },
      redirect: 'error',
      signal: controller.signal,
    });
    hasResponseStarted = true;
    // The body is read here, within the timeout, because phones don't report a response that is cut off.
    return new Response((await response.text()) || null, response);
  };

  /**
   * If the connection breaks, the HTTP clients of phones repeat only GET requests by themselves. This function repeats
   * the other read-only requests.
   */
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
