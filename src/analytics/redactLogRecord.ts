import { AuthStore } from '../stores/AuthStore';

/**
 * Matches tokens by parameter name, because after a sign-in covered pages still have the previous token in their URL.
 */
const privateParams =
  /([?&](?:(?:user)?token|(?:user|nick|\w*invitor)?name|phone(?:number)?|birth(?:day)?|e-?mail)=)[^&#\s"]*/gi;

/**
 * Removes session tokens and personal data from a log record. Hosted pages have them in their URL, and these URLs are
 * logged.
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
