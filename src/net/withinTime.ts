/** Ends a request that takes too long, so that it holds up neither its screen nor the requests behind it. */
export async function withinTime<Result>(
  milliseconds: number,
  send: (signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  const request = new AbortController();
  const timer = setTimeout(() => request.abort(), milliseconds);
  try {
    return await send(request.signal);
  } finally {
    clearTimeout(timer);
  }
}
