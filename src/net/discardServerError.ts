import { reportFailure } from '../platform/crashReporter';

/** Returns `undefined` for a server error (5xx), because the outcome is unknown. */
export function discardServerError<Body>(response: Body | undefined): Body | undefined {
  const { status } = (response ?? {}) as { status?: unknown };
  const hasFailed = typeof status === 'number' && status >= 500 && status < 600;
  return hasFailed ? undefined : response;
}

/** Returns `undefined` if the outcome is unknown. */
export const tryRequest = async <Result>(request: () => Promise<Result>) =>
  discardServerError((await request().catch(reportFailure)) ?? undefined);
