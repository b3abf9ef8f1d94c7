const legacyNames: Record<string, string> = {
  BRAND_DEAL: 'newBrandDeal',
  MAIN_BANNER_DEAL: 'mainBanner',
  TIME_DEAL: 'timeDeal',
  TEN_MINUTE_DEAL: 'tenMinDeal',
  HALF_DAY_DEAL_PART1: 'halfDayDeal_part1',
  HALF_DAY_DEAL_PART2: 'halfDayDeal_part2',
};

/** Returns the deal type's legacy name, which orders and coupons use. */
export const convertV2DealTypeToLegacyDealType = (dealType: string): string =>
  Object.hasOwn(legacyNames, dealType) ? legacyNames[dealType]! : dealType;
