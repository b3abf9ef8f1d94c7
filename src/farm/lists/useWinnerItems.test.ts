import { UserStore } from '../../stores/UserStore';
import { runningDeal } from './useWinnerItems';

const deal = (dealType: string, startsIn: number, endsIn: number) => ({
  dealType,
  dealTeamPurchasePrice: 7900,
  displayStartDate: new Date(Date.now() + startsIn * 60_000).toISOString(),
  displayEndDate: new Date(Date.now() + endsIn * 60_000).toISOString(),
});
const over = deal('lureDeal', -20, -10);
const timeDeal = deal('timeDeal', -10, 10);
const brandDeal = deal('brandDeal', -5, 5);

test.each([
  ['the first kind of those that run', [over, timeDeal, brandDeal], brandDeal],
  ['not the one of its kind that is over', [deal('timeDeal', -20, -10), timeDeal], timeDeal],
  ['none that has not begun', [deal('timeDeal', 10, 20)], undefined],
  ['none of another kind', [deal('mainBanner', -10, 10)], undefined],
  ['none without deals', undefined, undefined],
])('a card shows the price of %s', (_case, dealInfo, expected) => {
  UserStore.setToggles([{ globallyDisplayTimeDealVer2: true }]);
  expect(runningDeal({ _id: 'a', dealInfo })).toBe(expected);
  UserStore.setToggles([]);
  expect(runningDeal({ _id: 'a', dealInfo })).toBeUndefined();
});
