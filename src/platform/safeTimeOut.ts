/** Timeout for data that the app can do without. */
export const briefTimeoutMs = 3000;

/** Returns the value of `promise`, or undefined if it rejects or takes too long. Never rejects. */
export async function safeTimeOut<Value>(
  promise: Promise<Value>,
  limitMs = briefTimeoutMs,
): Promise<Value | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<undefined>((resolve) => {
    timer = setTimeout(resolve, limitMs);
  });
  const value = await Promise.race([promise.catch(() => undefined), timeout]);
  clearTimeout(timer);
  return value;
}
