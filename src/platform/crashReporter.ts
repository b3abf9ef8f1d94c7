import * as Sentry from '@sentry/react-native';
import { AppConfig } from '../config/AppConfig';
import { deviceId } from './device';

/** What follows the "?" of an address can be a phone number or a session token. */
const withoutQueries = <Values extends object>(values: Values): Values =>
  Object.fromEntries(
    Object.entries(values).map(([name, value]) => [
      name,
      typeof value === 'string' ? value.replace(/\?.*/s, '') : value,
    ]),
  ) as Values;

export function startCrashReporter(dsn: string): void {
  Sentry.init({
    dsn,
    release: `com.uvesma.zumivo.android@${AppConfig.codePushVersion}-${AppConfig.androidBuildNumber}`,
    dist: AppConfig.androidBuildNumber,
    environment: 'prod',
    tracesSampleRate: 0.001,
    // The SDK notes every request on its own.
    beforeBreadcrumb: (breadcrumb) => ({
      ...breadcrumb,
      data: breadcrumb.data && withoutQueries(breadcrumb.data),
    }),
    beforeSendSpan: (span) => ({ ...withoutQueries(span), data: withoutQueries(span.data) }),
    ignoreErrors: [
      'Rate limit is exceeded',
      'AppState.removeEventListener is not a function',
      // Two senders of requests name a missing network so.
      'Network request failed',
      'fetch failed:',
    ],
  });
  deviceId().then(
    (id) => Sentry.setTag('deviceId', id),
    () => {},
  );
}

/** Reports then tell which parts of the application were touched before. */
export const withCrashReporter = Sentry.wrap;

/** Reports an unexpected failure, with what it takes to understand it. */
export function reportFailure(error: unknown, extras: Record<string, unknown> = {}): void {
  Sentry.withScope((scope) => {
    scope.setExtras(extras);
    Sentry.captureException(error);
  });
}

/** Tells of something that is no failure. */
export const reportMessage = (text: string): void => void Sentry.captureMessage(text);

/** Leaves a note that comes along with the next report. */
export function leaveBreadcrumb(data: Record<string, unknown>): void {
  Sentry.addBreadcrumb({ level: 'error', data });
}

/** Reports name the user by the id alone. */
export const setReportedUser = (id: string): void => Sentry.setUser({ id });
