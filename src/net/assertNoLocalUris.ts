import { reportFailure } from '../platform/crashReporter';

/** Matches a local URI that is the whole text or stands between quotes, as in JSON. */
const localUri = /(^|")(blob:https?:|file:\/\/\/|content:\/\/)[^\s"]+("|$)/;

/** Claim requests may contain local URIs, because their photos are uploaded separately. */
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

/** Throws if a field of the body is the URI of a file on this device. Doesn't check requests to `claimRequestPath`. */
export function assertNoLocalUris(url: string, body: unknown): void {
  if (url.endsWith(claimRequestPath)) return;
  if (!collectStrings(body).some((text) => localUri.test(text))) return;
  const error = new Error('A request contains the URI of a file that exists only on this device.');
  reportFailure(error, { path: new URL(url).pathname });
  throw error;
}
