const recommended = '/items/recommend-skus/lgbm';
const relatedItemsPath = '/items/related-item-recommend-skus';

/** Don't sort these rows: some labels match several rows, and the first matching row decides. */
const origins: [parts: string[], path: string][] = [
  [['_DailyPurchaseScreen', '_PurchaseScreen'], `${relatedItemsPath}/fast-feedback`],
  [['Home_', 'MyOrder_'], recommended],
  [['MyInfo_OrderDetail_Recommend'], relatedItemsPath],
  [
    [
      'MyInfo_',
      'Myinfo_',
      'Imminent_',
      'Recommendation',
      'PurchaseScreen',
      'ViralScreen',
      'CheckIn_Browsing_',
      'CheckIn_PurchaseMission_',
      'Wempa_',
    ],
    recommended,
  ],
  [
    [
      '_RelatedItems',
      'ItemScreen_',
      'EndOrderScreen',
      'BestReviewItemPage',
      'lowerPriceItemPage',
      'orderDetailScreen',
      'endOrderScreen',
      'OrderEnd_',
      'DailyCheckIn_',
      'Grovio_',
      'Kesho_',
      'Pemzi_',
      'Lokri',
    ],
    relatedItemsPath,
  ],
  [['Search'], '/items/search-results'],
  [['TimeDeal'], '/items/deal-items-v2?dealType=timeDeal'],
];

/** Returns the backend path of a product list. `label` is the list's `isFrom`. */
export const getListEndpointPath = (label: string): string | undefined =>
  origins.find(([labelParts]) => labelParts.some((labelPart) => label.includes(labelPart)))?.[1];
