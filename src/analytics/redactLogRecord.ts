import { AuthStore } from '../stores/AuthStore';

/** Matches personal data and tokens in the parameters of URLs. */
const privateParams =
  /([?&](?:(?:user)?token|(?:user|nick|\w*invitor)?name|phone(?:number)?|birth(?:day)?|e-?mail)=)[^&#\s"]*/gi;

/** Removes the session token, and personal data in URLs. Personal data elsewhere stays. */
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
