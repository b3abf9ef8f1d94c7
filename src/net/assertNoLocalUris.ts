import { reportFailure } from '../platform/crashReporter';

/** A whole value, also within a list that is sent as text. What somebody writes may begin like that, too. */
const localUri = /(^|")(blob:https?:|file:\/\/\/|content:\/\/)[^\s"]+("|$)/;

/** The claims desk is told which photos belong to a return. They themselves go out in another request. */
const claimRequestPath = '/claim/request';

const collectStrings = (body: unknown): string[] => {
  if (typeof body === 'string') return [body];
  if (!(body instanceof FormData)) return [];
  const texts: string[] = [];
  body.forEach((part) => {
    if (typeof part === 'string') texts.push(part);
  });
  return texts;
};

/**
 * Lets no address go out that only this device can read: whoever gets it would keep a picture that nobody sees. Most
 * callers take the failure for a bad line, so it is reported as well.
 */
export function assertNoLocalUris(url: string, body: unknown): void {
  if (url.endsWith(claimRequestPath)) return;
  if (!collectStrings(body).some((text) => localUri.test(text))) return;
  const error = new Error('A request holds the address of something that is only on this device.');
  reportFailure(error, { path: new URL(url).pathname });
  throw error;
}
