import { AppConfig } from '../config/AppConfig';
import { createServiceClient } from '../net/service';
import { toQueryString } from './longLink';

const { get } = createServiceClient('backendUrl');

/** Creates links to the backend. These links need no third-party link service. */
export const AppLinkHelper = {
  create(params: Record<string, unknown> = {}, shorten = true): Promise<string> {
    const query = toQueryString({ ...params, linkType: 'dynamicLink' });
    const link = `${AppConfig.backendUrl}/applink?${query}`;
    return shorten ? AppLinkHelper.shortener(link) : Promise.resolve(link);
  },

  /** Returns a short link, or the same link if the request fails. */
  async shortener(link: string): Promise<string> {
    const response = await get<string>('/applink/create', { uri: link });
    return response?.status === 200 && response.data
      ? `${AppConfig.backendUrl}/applink/${response.data}`
      : link;
  },

  parse: (link: string): Record<string, string> => Object.fromEntries(new URL(link).searchParams),
};
