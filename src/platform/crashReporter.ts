import * as Sentry from '@sentry/react-native';

/** Reports an unexpected failure, with what it takes to understand it. */
export function reportFailure(error: unknown, extras: Record<string, unknown> = {}) {
  Sentry.withScope((scope) => {
    scope.setExtras(extras);
    Sentry.captureException(error);
  });
}
