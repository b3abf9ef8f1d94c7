import { reportFailure } from '../platform/crashReporter';

/**
 * Returns `undefined` for a server error (5xx), because the server may have done the work before it failed. Returns any
 * other response unchanged.
 */
export function discardServerError<Body>(response: Body | undefined): Body | undefined {
  const { status } = (response ?? {}) as { status?: unknown };
  const hasFailed = typeof status === 'number' && status >= 500 && status < 600;
  return hasFailed ? undefined : response;
}

/** Returns the response, or `undefined` if the outcome is unknown: after an exception or a server error. */
export const tryRequest = async <Result>(request: () => Promise<Result>) =>
  discardServerError((await request().catch(reportFailure)) ?? undefined);
