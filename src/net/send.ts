import { setOnline } from '../platform/connection';
import { assertNoLocalUris } from './assertNoLocalUris';
import { requestSession } from './requestSession';
import { timeouts } from './timeouts';

export interface RequestOptions extends Omit<RequestInit, 'headers' | 'cache'> {
  cache?: 'no-cache';
  headers?: Record<string, string>;
  /** How long the whole answer may take, in milliseconds. */
  timeoutMs?: number;
  /** How long until it begins, where that is less. */
  responseStartTimeoutMs?: number;
  /** It changes nothing, though it is no GET. */
  isReadOnly?: boolean;
}

/** Names the session to one of Vesma's services. Nothing else hands its token to a request. */
export const withToken = <Options extends RequestOptions>(options: Options) => ({
  ...options,
  headers: { ...options.headers, 'x-access-token': requestSession.token() },
});

/**
 * Every request of the application leaves here. It ends: with the whole answer, or with a failure when that takes too
 * long. It follows no redirect, because the session's token would go along to wherever that leads.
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
      // Browsers obey the option, phones the header alone.
      headers: { ...(options.cache && { 'Cache-Control': options.cache }), ...options.headers },
      redirect: 'error',
      signal: controller.signal,
    });
    hasResponseStarted = true;
    // Read here, within the time: a phone does not tell when an answer breaks off half-way.
    return new Response((await response.text()) || null, response);
  };

  /** When the connection breaks, a phone's client repeats by itself a GET alone. */
  const retryIfReadOnly = (failure: unknown) => {
    if (!isReadOnly || controller.signal.aborted) throw failure;
    return sendRequest();
  };

  const timers: ReturnType<typeof setTimeout>[] = [];
  const timeout = new Promise<never>((_resolve, reject) => {
    const onTimeout = () => {
      reject(new Error('fetch failed: no answer in time'));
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
