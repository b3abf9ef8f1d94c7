import { testBackend } from '../startTestBackend';

const backend = testBackend();

interface Item {
  itemId: string;
  teamPurchasePrice: number;
  optionsInfo: { optionPrices: { teamPurchasePrice: number }[][] };
  shippingInfo: { ruralAreaShippingFeeInfo: { shippingFee: number }[] };
}

const pageFields = `
  legacyShipping { ruralAreaShippingFeeInfo { shippingFee } }
  variantGroups(useFallback: true) {
    dealVariantGroup { minTeamPurchasePrice }
    originalVariantGroup { minTeamPurchasePrice }
  }`;

test.each([
  ['the feed of team purchases', 'users/feeds/general-teampurchase'],
  ['the feed of reviews', 'users/feeds/general-review'],
  ['the bestseller list', 'items/categories/top-skus?categoryCondition={"largeCategoryId":3}'],
  ['the list of the review event', 'items/review-event-skus?couponValue=5000'],
  ['the list of products for reviewers', 'items/review-experience-items'],
])(
  '%s omits sold-out products and has the same prices as the product page',
  async (_label, path) => {
    await backend.simulate('clock', { now: '2026-12-23T10:30:00+09:00' });
    const fetchItems = async (): Promise<Item[]> =>
      (await backend.call('GET', `/backend/${path}`)).data.map(
        (entry: Item & { itemInfo?: Item }) => entry.itemInfo ?? entry,
      );
    const [{ itemId: soldOutId }] = (await fetchItems()) as [Item];
    await backend.simulate('stock', { itemId: soldOutId, left: 0 });

    const items = await fetchItems();
    expect(items.map(({ itemId }) => itemId)).not.toContain(soldOutId);
    const productQueries = items.map(
      ({ itemId }, index) => `p${index}: product(_id: "${itemId}") { ${pageFields} }`,
    );
    const { data } = await backend.call('POST', '/bff/graphql', {
      query: `{ ${productQueries.join('\n')} }`,
    });
    const prices = items.map((_, index) => data[`p${index}`].variantGroups);
    expect(prices.some(({ dealVariantGroup }) => dealVariantGroup)).toBe(true);
    for (const [index, { teamPurchasePrice, optionsInfo, shippingInfo }] of items.entries()) {
      const { dealVariantGroup, originalVariantGroup } = prices[index];
      const { minTeamPurchasePrice } = dealVariantGroup ?? originalVariantGroup;
      const options = optionsInfo.optionPrices.flat().map((option) => option.teamPurchasePrice);
      expect([teamPurchasePrice, Math.min(...options)]).toEqual([
        minTeamPurchasePrice,
        minTeamPurchasePrice,
      ]);
      expect(shippingInfo).toMatchObject(data[`p${index}`].legacyShipping);
    }
  },
);
