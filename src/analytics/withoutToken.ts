import { AuthStore } from '../stores/AuthStore';

/**
 * Pages are opened with the session token in their address, and their addresses end up among the properties of events.
 * A log must not let its readers in.
 */
export function withoutToken<Properties>(properties: Properties): Properties {
  const { token } = AuthStore;
  if (!token || properties === undefined) return properties;
  return JSON.parse(JSON.stringify(properties), (_name, value) =>
    typeof value === 'string'
      ? value.replaceAll(token, '').replaceAll(encodeURIComponent(token), '')
      : value,
  );
}
