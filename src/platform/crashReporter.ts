import * as Sentry from '@sentry/react-native';
import { AppConfig } from '../config/AppConfig';
import { deviceId } from './device';

/** Removes URL queries, which can contain a phone number or a session token. */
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
    beforeBreadcrumb: (breadcrumb) => ({
      ...breadcrumb,
      data: breadcrumb.data && withoutQueries(breadcrumb.data),
    }),
    beforeSendSpan: (span) => ({ ...withoutQueries(span), data: withoutQueries(span.data) }),
    ignoreErrors: [
      'Rate limit is exceeded',
      'AppState.removeEventListener is not a function',
      // These errors mean that a request failed.
      'Network request failed',
      'fetch failed:',
    ],
  });
  deviceId().then(
    (id) => Sentry.setTag('deviceId', id),
    () => {},
  );
}

/** Wraps the app, so that reports contain the latest touches. */
export const withCrashReporter = Sentry.wrap;

export function reportFailure(error: unknown, extras: Record<string, unknown> = {}): void {
  Sentry.withScope((scope) => {
    scope.setExtras(extras);
    Sentry.captureException(error);
  });
}

export const reportMessage = (text: string): void => void Sentry.captureMessage(text);

export function leaveBreadcrumb(data: Record<string, unknown>): void {
  Sentry.addBreadcrumb({ level: 'error', data });
}

/** Adds the user's id to the reports, but no other data of the user. */
export const setReportedUser = (id: string): void => Sentry.setUser({ id });
