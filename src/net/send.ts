import { noteLine } from '../platform/line';
import { patience } from './patience';
import { refuseDeviceAddress } from './refuseDeviceAddress';
import { requestSession } from './requestSession';

export interface RequestOptions extends Omit<RequestInit, 'headers' | 'cache'> {
  cache?: 'no-cache';
  headers?: Record<string, string>;
  /** How long the whole answer may take, in milliseconds. */
  patienceMs?: number;
  /** It changes nothing, though it is no GET. */
  isQuestion?: boolean;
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
  address: string,
  { patienceMs, isQuestion, ...options }: RequestOptions = {},
): Promise<Response> {
  refuseDeviceAddress(address, options.body);
  const request = new AbortController();
  const ask = async () => {
    const response = await fetch(address, {
      ...options,
      // Browsers obey the option, phones the header alone.
      headers: { ...(options.cache && { 'Cache-Control': options.cache }), ...options.headers },
      redirect: 'error',
      signal: request.signal,
    });
    // Read here, within the time: a phone does not tell when an answer breaks off half-way.
    return new Response((await response.text()) || null, response);
  };

  /** When the connection breaks, a phone's client repeats by itself a GET alone. */
  const askAgain = (failure: unknown) => {
    if (!isQuestion || request.signal.aborted) throw failure;
    return ask();
  };

  let timer: ReturnType<typeof setTimeout> | undefined;
  const giveUp = new Promise<never>((_done, fail) => {
    const usualMs = options.body instanceof FormData ? patience.upload : patience.usual;
    timer = setTimeout(() => {
      fail(new Error('fetch failed: no answer in time'));
      request.abort();
    }, patienceMs ?? usualMs);
  });
  const answer = Promise.race([ask().catch(askAgain), giveUp]).finally(() => clearTimeout(timer));
  answer.then(
    () => noteLine(true),
    () => noteLine(false),
  );
  return answer;
}
