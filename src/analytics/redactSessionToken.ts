import { AuthStore } from '../stores/AuthStore';

/** A covered page may report after a sign-in, and still stand at the address with the session before. */
const sessionInAddress = /([?&](user)?token=)[^&#\s"]*/gi;

/**
 * Pages are opened with the session token in their address, and their addresses end up in what is logged.
 * A log must not let its readers in.
 */
export function redactSessionToken<Properties extends object>(properties: Properties): Properties {
  const { token } = AuthStore;
  const present = token ? [token, encodeURIComponent(token)] : [];
  return JSON.parse(JSON.stringify(properties), (_name, value) =>
    typeof value === 'string'
      ? present
          .reduce((text, each) => text.replaceAll(each, ''), value)
          .replace(sessionInAddress, '$1')
      : value,
  );
}
