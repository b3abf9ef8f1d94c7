import { reportFailure } from '../platform/crashReporter';

/** A text that only mentions a URI doesn't match. */
const localUri = /(^|")(blob:https?:|file:\/\/\/|content:\/\/)[^\s"]+("|$)/;

/** This request may contain local URIs. The photos are uploaded separately. */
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

/** Throws if a field of the body is the URI of a file on this device. Claims are exempt. */
export function assertNoLocalUris(url: string, body: unknown): void {
  if (url.endsWith(claimRequestPath)) return;
  if (!collectStrings(body).some((text) => localUri.test(text))) return;
  const error = new Error('A request contains the URI of a file that exists only on this device.');
  reportFailure(error, { path: new URL(url).pathname });
  throw error;
}
