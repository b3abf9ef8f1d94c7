import { AppConfig } from '../config/AppConfig';
import { isSingleLink } from './isSingleLink';
import { pathOfShareLink } from './pathOfShareLink';

/** Whether the link leads to the backend. Kakao messages can't contain such links. */
export const isBackendLink = (link: string): boolean => link.startsWith(`${AppConfig.backendUrl}/`);

/**
 * Returns the link only if the text is exactly one of our links. Without this check, the user could share a text that
 * somebody else wrote.
 */
export const validateShareLink = (link: string | null | undefined): string | undefined =>
  link && isSingleLink(link) && (pathOfShareLink(link) || isBackendLink(link)) ? link : undefined;
