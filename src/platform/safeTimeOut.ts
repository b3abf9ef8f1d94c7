/** Short timeout for optional requests. */
export const briefTimeoutMs = 3000;

/** Returns `undefined` if `promise` rejects or takes too long. */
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
