import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import { safeTimeOut } from '../platform/safeTimeOut';
import { requestAttributionLink } from './attributionLinks';
import { createLinkMakers } from './createLinkMakers';
import { buildAppLink, buildLongLink } from './longLink';
import { shorten } from './shortLinkService';

const makers = createLinkMakers({
  // If the short link service fails, another service creates a short link, because Kakao messages can't contain long
  // links.
  createLink: async (share) =>
    (await shorten(buildLongLink(share), share.preview)) ?? requestAttributionLink(share),
  prefix: () => AppConfig.shortLinkUrl,
  keySuffix: '',
});

/**
 * Returns the team's deal type. Gives up after a short timeout, because a share link also works without the deal type.
 */
async function dealTypeOf(teamDealId: string) {
  const response = await safeTimeOut(BackendApis.getUserItemOrderByTeamDealId(teamDealId));
  return response?.data?.[0]?.itemInfo.characteristicItem?.dealType;
}

/** Makes share links with the short link service. */
export const DynamicLinkUtils: typeof makers = {
  ...makers,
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

/** Builds a product link without the short link service, whose quota may be used up. */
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
