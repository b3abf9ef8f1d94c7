import { AuthStore } from '../stores/AuthStore';

/** The token of the former session as well: after a sign-in a covered page still has it in its address. */
const privateParams =
  /([?&](?:(?:user)?token|(?:user|nick|\w*invitor)?name|phone(?:number)?|birth(?:day)?|e-?mail)=)[^&#\s"]*/gi;

/**
 * Pages are opened with the session token and with names of users in their address, and their addresses end up in what is
 * logged. A log must not let its readers in, nor tell them who somebody is.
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
