import { AuthStore } from '../stores/AuthStore';

/**
 * Matches URL parameters with personal data or tokens. `AuthStore` doesn't know the token of a previous session, but
 * covered pages may still have that token in their URL.
 */
const privateParams =
  /([?&](?:(?:user)?token|(?:user|nick|\w*invitor)?name|phone(?:number)?|birth(?:day)?|e-?mail)=)[^&#\s"]*/gi;

/**
 * Removes session tokens and personal data from a log record. The record may contain URLs of hosted pages, which have
 * both as parameters.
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
