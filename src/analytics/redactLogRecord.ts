import { AuthStore } from '../stores/AuthStore';

/**
 * Matches URL parameters with personal data or tokens. A page that was opened before the last sign-in may still have an
 * older token in its URL.
 */
const privateParams =
  /([?&](?:(?:user)?token|(?:user|nick|\w*invitor)?name|phone(?:number)?|birth(?:day)?|e-?mail)=)[^&#\s"]*/gi;

/**
 * Removes the session token from all texts of a log record, and personal data from URLs. Personal data outside URLs
 * isn't removed.
 */
export function redactLogRecord<Properties extends object>(properties: Properties): Properties {
  const { token } = AuthStore;
  const present = token ? [token, encodeURIComponent(token)] : [];
  return JSON.parse(JSON.stringify(properties), (_name, value) =>
    typeof value === 'string'
      ? present
          .reduce((text, each) => text.replaceAll(each, ''), value)
          .replace(privateParams, '$1')
      : value,
  );
}
