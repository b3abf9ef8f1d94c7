/** Ends a request that takes too long, so that it holds up neither its screen nor the requests behind it. */
export function abortAfter(milliseconds: number): AbortSignal {
  const request = new AbortController();
  setTimeout(() => request.abort(), milliseconds);
  return request.signal;
}
