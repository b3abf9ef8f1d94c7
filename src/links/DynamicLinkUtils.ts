import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import { safeTimeOut } from '../platform/safeTimeOut';
import { requestAttributionLink } from './attributionLinks';
import { createLinkMakers } from './createLinkMakers';
import { buildAppLink, buildLongLink } from './longLink';
import { shorten } from './shortLinkService';

const makers = createLinkMakers({
  // KakaoTalk's messages take the links of both services, and no others.
  createLink: async (share) =>
    (await shorten(buildLongLink(share), share.preview)) ?? requestAttributionLink(share),
  prefix: () => AppConfig.shortLinkUrl,
  keySuffix: '',
});

/** The link also works without it, so that nobody waits long for the answer. */
async function dealTypeOf(teamDealId: string) {
  const response = await safeTimeOut(BackendApis.getUserItemOrderByTeamDealId(teamDealId));
  return response?.data?.[0]?.itemInfo.characteristicItem?.dealType;
}

/** Makes short links, each of which stands for a page of the web that says the same. */
export const DynamicLinkUtils: typeof makers = {
  ...makers,
  /** Whoever does not know the deal by which the team buys leaves the question to the backend. */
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

/** A link to a product that needs no service: for the times when these make no more links. */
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
