/*
 * Checks which badges a product card gets, in which order, and when the ribbon "ships today" gives
 * way to fast arrival. The imported `use...` function calls no React hook, so the tests can call
 * it outside a component.
 */
import {
  COUPON_BADGE,
  GREEN_LABEL_BADGE,
  getCatalogCardBadges,
  useIsShowTodayDepartureItemBadge as showsTodayDeparture,
} from './badges';

test('returns the badges in display order, with the deal last', () => {
  const tagInfo = { label: '타임딜', fontColor: '#fff', backgroundColor: '#000' };
  const characteristic = { couponAvailable: true, isGreenLabel: true };
  expect(getCatalogCardBadges({ characteristic, deal: { tagInfo } })).toEqual([
    COUPON_BADGE,
    GREEN_LABEL_BADGE,
    { title: '타임딜', fontColor: '#fff', backgroundColor: '#000' },
  ]);
  // Null parts leave no `undefined` entries behind: the list is really empty.
  expect(getCatalogCardBadges({ characteristic: null, deal: null })).toEqual([]);
});

test('hides the ribbon "ships today" if the product has the fast-arrival ribbon', () => {
  const legacyShipping = { todayDepartureInfo: { isTodayDepartureItem: true } };
  expect(showsTodayDeparture({ legacyShipping, characteristic: null })).toBe(true);
  expect(showsTodayDeparture({ legacyShipping, characteristic: { isBaroArrive: true } })).toBe(
    false,
  );
  // Without shipping data the result is `false`, not `undefined`.
  expect(showsTodayDeparture({ legacyShipping: null, characteristic: null })).toBe(false);
});
