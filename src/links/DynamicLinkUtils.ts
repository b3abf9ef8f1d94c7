import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import { safeTimeOut } from '../platform/safeTimeOut';
import { requestAttributionLink } from './attributionLinks';
import { createLinkMakers } from './createLinkMakers';
import { buildAppLink, buildLongLink } from './longLink';
import { shorten } from './shortLinkService';

const makers = createLinkMakers({
  // If the short link service fails, uses the attribution service. Kakao messages accept links of both services, but
  // not long links.
  createLink: async (share) =>
    (await shorten(buildLongLink(share), share.preview)) ?? requestAttributionLink(share),
  prefix: () => AppConfig.shortLinkUrl,
  keySuffix: '',
});

/**
 * Loads the deal type of a team. Returns `undefined` after a short timeout, because the link also works without the
 * deal type.
 */
async function dealTypeOf(teamDealId: string) {
  const response = await safeTimeOut(BackendApis.getUserItemOrderByTeamDealId(teamDealId));
  return response?.data?.[0]?.itemInfo.characteristicItem?.dealType;
}

/** Makes short links. Each short link expands to the URL of a web page, which contains the same params. */
export const DynamicLinkUtils: typeof makers = {
  ...makers,
  /** Loads the team's deal type if the caller doesn't pass one. */
  createDynamicItemLink: async ({ teamDealId, dealType, ...share }) =>
    makers.createDynamicItemLink({
      ...share,
      teamDealId,
      dealType: dealType || (teamDealId && (await dealTypeOf(teamDealId))),
    }),
};

interface SharedItem {
  itemId: string;
  userId: string;
  teamDealId?: string;
  enteringComponent?: string;
}

/** Builds a link to a product without any link service. For use when the quota of a link service is used up. */
export const createDynamicItemLinkRaw = ({ userId, ...item }: SharedItem): string => {
  const link = buildAppLink({
    shareType: 'itemShare',
    zumivoItemId: item.itemId,
    zumivoInvitorId: userId,
    zumivoTeamDealId: item.teamDealId,
    enteringComponent: item.enteringComponent,
  });
  return `${AppConfig.backendUrl}/app-url?appUrl=${encodeURIComponent(link)}`;
};
