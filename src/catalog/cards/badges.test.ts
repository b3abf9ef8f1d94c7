import {
  COUPON_BADGE,
  GREEN_LABEL_BADGE,
  productBadges,
  useIsShowTodayDepartureItemBadge as showsTodayDeparture,
} from './badges';

test('badges stand in their order, the deal last', () => {
  const tagInfo = { label: '타임딜', fontColor: '#fff', backgroundColor: '#000' };
  const characteristic = { couponAvailable: true, isGreenLabel: true };
  expect(productBadges({ characteristic, deal: { tagInfo } })).toEqual([
    COUPON_BADGE,
    GREEN_LABEL_BADGE,
    { title: '타임딜', fontColor: '#fff', backgroundColor: '#000' },
  ]);
  expect(productBadges({ characteristic: null, deal: null })).toEqual([]);
});

test('the ribbon for today gives way to that of the fast arrival', () => {
  const legacyShipping = { todayDepartureInfo: { isTodayDepartureItem: true } };
  expect(showsTodayDeparture({ legacyShipping, characteristic: null })).toBe(true);
  expect(showsTodayDeparture({ legacyShipping, characteristic: { isBaroArrive: true } })).toBe(
    false,
  );
  expect(showsTodayDeparture({ legacyShipping: null, characteristic: null })).toBe(false);
});
