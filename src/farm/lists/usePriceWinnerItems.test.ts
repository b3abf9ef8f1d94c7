import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { UserStore } from '../../stores/UserStore';
import {
  findRunningDeal,
  isCheaperThanCompetitor,
  usePriceWinnerItems,
} from './usePriceWinnerItems';

const deal = (dealType: string, startsIn: number, endsIn: number) => ({
  dealType,
  dealTeamPurchasePrice: 7900,
  displayStartDate: new Date(Date.now() + startsIn * 60_000).toISOString(),
  displayEndDate: new Date(Date.now() + endsIn * 60_000).toISOString(),
});
const endedDeal = deal('lureDeal', -20, -10);
const timeDeal = deal('timeDeal', -10, 10);
const brandDeal = deal('brandDeal', -5, 5);

test.each([
  [
    'the running deal whose type has the highest priority',
    [endedDeal, timeDeal, brandDeal],
    brandDeal,
  ],
  [
    'the running deal, not an ended one of the same type',
    [deal('timeDeal', -20, -10), timeDeal],
    timeDeal,
  ],
  ['nothing before a deal starts', [deal('timeDeal', 10, 20)], undefined],
  ["nothing for a deal whose type isn't in `dealTypes`", [deal('mainBanner', -10, 10)], undefined],
  ['nothing without deals', undefined, undefined],
])('findRunningDeal returns %s', (_label, dealInfo, expected) => {
  UserStore.setToggles([{ globallyDisplayTimeDealVer2: true }]);
  expect(findRunningDeal({ _id: 'a', dealInfo })).toBe(expected);
  UserStore.setToggles([]);
  expect(findRunningDeal({ _id: 'a', dealInfo })).toBeUndefined();
});

test('skips pages on which no product is cheaper than at the competitor', async () => {
  UserStore.setToggles([{ globallyDisplayTimeDealVer2: true }]);
  const entries = Array.from({ length: 20 }, (_, index) => ({
    itemWinnerItemId: `item ${index}`,
    price: index < 18 ? 10_000 : 12_000,
  }));
  jest.spyOn(BackendApis, 'getWinnerItemIndices').mockResolvedValue({ status: 200, data: entries });
  jest.spyOn(BackendApis, 'getWinnerItemInfo').mockImplementation(async (requestedItems) => ({
    status: 200,
    data: requestedItems.map(({ itemWinnerItemId: _id }) => ({
      _id,
      teamPurchasePrice: 10_000,
      dealInfo: [timeDeal],
    })),
  }));
  const client = new QueryClient();
  const { result } = await renderHook(() => usePriceWinnerItems('visit', isCheaperThanCompetitor), {
    wrapper: ({ children }: { children: ReactNode }) =>
      createElement(QueryClientProvider, { client }, children),
  });
  await waitFor(() =>
    expect(result.current.items?.map(({ _id }) => _id).sort()).toEqual(['item 18', 'item 19']),
  );
  expect(result.current.items?.[0]).toMatchObject({
    externalCoupangPrice: 12_000,
    dealOptionsInfoByGeneralOption: timeDeal,
  });
  client.clear();
});
