export const queryKeys = {
  brandDealTypeHeader: (priorityScreen?: string, isAllBrandDeal?: boolean) =>
    priorityScreen
      ? ['brandDealTypeHeader', priorityScreen, isAllBrandDeal]
      : ['brandDealTypeHeader', isAllBrandDeal],
  newBrandDealItems: (params: object) => ['newBrandDealItems', params],
  mainBannerAdItems: (params: { loadNum: number; id: string }) => ['mainBannerAd', params],
  sellerBasicInfo: (sellerId: string) => ['sellerBasicInfo', sellerId],
  dealItemIndices: (dealTypes: readonly string[]) => ['dealItemIndices', dealTypes],
  relatedItems: (itemId: string, source: string) => ['relatedItems', itemId, source],
  repurchaseItems: (params: { loadNum: number }) => ['repurchaseItems', params],
  userFeatures: (keys: readonly string[]) => ['userFeatures', keys],
};
