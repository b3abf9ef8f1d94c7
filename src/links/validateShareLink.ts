import { AppConfig } from '../config/AppConfig';
import { isSingleLink } from './isSingleLink';
import { pathOfShareLink } from './pathOfShareLink';

/** Returns whether the link leads to the backend. Kakao messages don't accept such links. */
export const isBackendLink = (link: string): boolean => link.startsWith(`${AppConfig.backendUrl}/`);

/**
 * Returns the text if it is exactly one of our links, and `undefined` for any other text. The user must not unknowingly
 * send a text that somebody else has written.
 */
export const validateShareLink = (link: string | null | undefined): string | undefined =>
  link && isSingleLink(link) && (pathOfShareLink(link) || isBackendLink(link)) ? link : undefined;
