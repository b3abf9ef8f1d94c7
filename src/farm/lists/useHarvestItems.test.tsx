import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import { GameStore } from '../../stores/GameStore';
import { ItemStore } from '../../stores/ItemStore';
import { queryClient } from '../../stores/queryClient';
import { useHarvestItems } from './useHarvestItems';

const crop = {
  _id: 'crop',
  itemTitle: '감자',
  optionsInfo: { optionPrices: [{ platformSupportPrice: 5000 }] },
};
const other = (_id: string, psp: number, more = {}) => ({ _id, itemTitle: _id, psp, ...more });

test.each([
  ['potato', 'others for up to 4,000 won', 4000, ['crop', 'cheap', 'just', 'later']],
  ['potatoTeam', 'nothing else', undefined, ['crop']],
])('who has grown %s may have %s', async (grown, _what, ceiling, shown) => {
  GameStore.setGrovioItemType(grown);
  jest.spyOn(ItemStore, 'loadTargetItemInfo').mockResolvedValue(crop as never);
  const others = [
    other('cheap', 100),
    other('just', 4000),
    other('dear', 4001),
    other('gone', 100, { soldOut: true }),
    other('crop', 100),
  ];
  const load = jest
    .spyOn(BackendApis, 'getTimeDealItemsForGrovioHarvest')
    .mockImplementation(async (start) => ({
      status: 200,
      data: start === 0 ? others : start === 5 ? [other('later', 100)] : [],
    }));
  const { result } = renderHook(() => useHarvestItems('crop'), {
    wrapper: ({ children }) => (
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    ),
  });
  await waitFor(() => expect(result.current.items).toBeTruthy());
  await act(async () => result.current.loadMore());
  await waitFor(() => expect(result.current.items?.map(({ _id }) => _id)).toEqual(shown));
  expect(load.mock.calls[0]?.[2]).toBe(ceiling);
});
