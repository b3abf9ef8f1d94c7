import type { CharacteristicItem, OptionsInfo, ShippingInfo } from './Order';

export interface DealItemInfo {
  dealType: string;
  dealTeamPurchasePrice: number;
  [member: string]: unknown;
}

/** A product in the format of the REST lists. Each list fills only some of the fields. */
export interface LegacyItem {
  _id: string;
  itemId?: string;
  /** The product's number in the catalog. */
  itemIndex?: number | string;
  generalOptionId?: string;
  unitOptionId?: string;
  dealProductId?: string;
  itemWinnerId?: string;

  itemTitle?: string;
  title?: string;
  dealItemTitle?: string;
  /** The first image is the thumbnail. */
  mainImageUris?: string[];
  isAgeLimited?: boolean;
  soldOut?: boolean;
  outOfStock?: boolean;

  /** In won, like all prices here. */
  individualPurchasePrice?: number;
  teamPurchasePrice?: number;
  minDealTeamPurchasePrice?: number;
  minDiscountAmount?: number;
  discountRate?: number;
  dealOptionsInfo?: Partial<OptionsInfo & Pick<DealItemInfo, 'dealType' | 'dealTeamPurchasePrice'>>;

  totalRatingCount?: number;
  totalRatingCountRandom?: number;
  totalRatingScore?: number;
  totalRatingScoreRandom?: number;
  totalOrderQuantity?: number;

  categoryInfo?: { largeCategoryId?: number; mediumCategoryId?: number };
  characteristicItem?: CharacteristicItem;
  shippingInfo?: ShippingInfo;
  sellerInfo?: { sellerId?: string };
  isEventDeal?: boolean;
  eventStockNumber?: number;
  reviewEventStockNumber?: number;
  displayEndDate?: string;
  isEnded?: boolean;
  recoMeta?: unknown;
  adInfo?: { isAdItem?: boolean };

  dealType?: string;
  pseudoDealType?: string;
  dealOptionsInfoByGeneralOption?: DealItemInfo;
  summerTimeDeal24Info?: DealItemInfo;
  summerDeal24Info?: DealItemInfo;
  fashionDealInfo?: DealItemInfo;
  familyDealInfo?: DealItemInfo;
  bigDealInfo?: DealItemInfo;

  [member: string]: unknown;
}
