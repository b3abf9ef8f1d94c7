import * as Sentry from '@sentry/react-native';

/** Reports an unexpected failure, with what it takes to understand it. */
export function reportFailure(error: unknown, extras: Record<string, unknown> = {}): void {
  Sentry.withScope((scope) => {
    scope.setExtras(extras);
    Sentry.captureException(error);
  });
}

/** Leaves a note that comes along with the next report. */
export function leaveBreadcrumb(data: Record<string, unknown>): void {
  Sentry.addBreadcrumb({ level: 'error', data });
}

/** Reports name the user by the id alone. */
export const setReportedUser = (id: string): void => Sentry.setUser({ id });
