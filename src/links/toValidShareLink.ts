import { AppConfig } from '../config/AppConfig';
import { isBareUrl } from './isBareUrl';
import { pathOfShareLink } from './pathOfShareLink';

/** Whether the link leads to the backend. Kakao messages can't contain such links. */
export const isBackendLink = (link: string): boolean => link.startsWith(`${AppConfig.backendUrl}/`);

/** Returns the link only if it is exactly one of our links. The stored text may come from another user. */
export const toValidShareLink = (link: string | null | undefined): string | undefined =>
  link && isBareUrl(link) && (pathOfShareLink(link) || isBackendLink(link)) ? link : undefined;
