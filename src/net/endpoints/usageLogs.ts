import type { IdempotencyKey } from '../idempotencyKeys';
import type { LinkParams } from '../records/LinkParams';
import { createServiceClient } from '../service';

const { post, put, withOptionalBody } = createServiceClient('backendUrl');

type Maybe<Value> = Value | null | undefined;

export const usageLogs = {
  recordEventLog: (eventLocation: string, eventAction?: string) =>
    post('/users/event-log', { eventLocation, eventAction }),

  uploadUserUsage: (userUsageId: string, screen: string) =>
    post('/users/usages', { userUsageId, screen }),
  recordUserItemVisit: (
    itemId: string,
    impressionId: Maybe<string>,
    isFrom: Maybe<string>,
    index: Maybe<number>,
    enterFromBackground: true | null,
    query: Maybe<string>,
    searchId: Maybe<string>,
    journeyBlock: Maybe<string>,
    initialComponent: Maybe<string>,
    recoMeta: unknown,
    newRecoMeta: unknown,
    skuCatalogId: Maybe<string>,
    skuCatalogGroupId: Maybe<string>,
    skuId?: string | number,
  ) =>
    post<{ visitId: string }>('/users/visits', {
      itemId,
      impressionId,
      isFrom,
      index,
      enterFromBackground,
      query,
      searchId,
      journeyBlock,
      initialComponent,
      recoMeta,
      newRecoMeta,
      skuCatalogId,
      skuCatalogGroupId,
      // An empty id is omitted. An `undefined` id becomes NaN, which JSON sends as `null`.
      skuId: skuId === '' ? undefined : Number(skuId),
    }),
  setUserItemVisit: (visitId: string, leftType: string | null) =>
    put('/users/visits', { visitId, leftType }),
  recordUserAdItemVisit: (
    itemId: string,
    isFrom: string,
    enteringComponent: Maybe<string>,
    query: Maybe<string>,
    adIndex: Maybe<number>,
    adInfo: unknown,
  ) => post('/users/ad-visits', { itemId, isFrom, enteringComponent, query, adIndex, adInfo }),
  uploadUserImpressionItemsList: (impressionId: string, impressionItems: readonly object[]) =>
    post('/users/impressions', { impressionId, impressionItems }),
  /** Keyed by large category id or "total", then by medium category id. */
  uploadUserWeightsPerCategory: (
    weightsPerMediumCategories: Record<string, Record<string, number>>,
  ) => post('/users/category-weights', { weightsPerMediumCategories }),
  uploadUserWeightsPerLargeCategory: (weightsPerLargeCategories: Record<string, number>) =>
    post('/users/category-weights/large', { weightsPerLargeCategories }),

  logRewardLinkReceived: (linkParams: LinkParams, userType?: string) =>
    put<{ _id: string }>('/users/log-reward-share-link/received', { ...linkParams, userType }),
  logLinkRewardOrder: (
    toggleOn: object | false | undefined,
    islinkRewardNB: boolean,
    linkReceivedId: Maybe<string>,
    linkGeneratedId: Maybe<string>,
    orderId: string,
    teamPurchasePrice: Maybe<number>,
    id: IdempotencyKey,
  ) =>
    withOptionalBody.put(
      '/users/update-reward-share-link/received',
      {
        toggleOn,
        islinkRewardNB,
        linkReceivedId,
        linkGeneratedId,
        orderId,
        teamPurchasePrice,
      },
      id,
    ),
  setIsPayedUser: () => post('/users/log-payed-user'),
  setDidParticipatedNewEvent: (userId: string) => put('/users/event-didparticipated', { userId }),
  updateQuickLinkClickLog: (text: string) => put('/users/quick-link-click-log', { text }),
};
