import { itemState } from '../../stores/item/itemState';
import { dealPrice, getBadgeList, getDealOptionsInfo } from './legacyDeal';

const timeDeal = { dealType: 'timeDeal', dealTeamPurchasePrice: 7900 };
const item = { _id: 'abc', teamPurchasePrice: 10000 };
const hour = 3_600_000;

test('a time deal shows in most hours, and another deal goes before it', () => {
  const start = Date.UTC(2026, 11, 20, 4, 30);
  const shown = Array.from({ length: 1000 }, (_, hours) =>
    getDealOptionsInfo({ ...item, timeDealItemInfo: timeDeal }, start + hours * hour),
  ).filter(Boolean).length;
  expect(shown).toBeGreaterThan(850);
  expect(shown).toBeLessThan(950);

  const familyDealInfo = {
    dealType: 'familyDeal',
    dealTeamPurchasePrice: '8,900'.replace(',', ''),
  };
  const both = { ...item, timeDealItemInfo: timeDeal, familyDealInfo: familyDealInfo as never };
  expect(dealPrice(both)).toBe(8900);
  expect(dealPrice({ ...item, minDealTeamPurchasePrice: 9000 })).toBe(9000);
});

test('the deal, the label and the coupon stand in this order', () => {
  const dealTagInfo = { title: '블랙프라이데이', backgroundColor: '#000', fontColor: '#FFF' };
  itemState.setBigDealInfo({ dealType: 'bigDeal2026', dealTagInfo });
  const titles = (more: object) => getBadgeList({ ...item, ...more }).map(({ title }) => title);
  const bigDealInfo = { dealType: 'bigDeal2026', dealTeamPurchasePrice: 1 };
  const characteristicItem = { couponAvailable: true, isGreenLabel: true };
  expect(titles({ bigDealInfo, characteristicItem })).toEqual([
    '블랙프라이데이',
    '고객만족',
    '쿠폰',
  ]);
  expect(titles({ dealType: 'newBrandDeal' })).toEqual(['브랜드딜']);
  expect(titles({ dealType: 'unknown' })).toEqual([]);
});
