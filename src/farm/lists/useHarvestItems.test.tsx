/*
 * Checks which products the harvest list offers besides the crop, over two pages of backend
 * results, and which price limit it sends to the backend.
 */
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
const createItem = (_id: string, psp: number, more = {}) => ({ _id, itemTitle: _id, psp, ...more });

test.each([
  [
    'potato',
    'other products with a subsidy of up to 4,000 won',
    4000,
    ['crop', 'cheap', 'just', 'later'],
  ],
  ['potatoTeam', 'nothing else', undefined, ['crop']],
])(
  'the harvest screen for %s lists the crop and %s',
  async (cropType, _label, maxPrice, expectedIds) => {
    GameStore.setGrovioItemType(cropType);
    jest.spyOn(ItemStore, 'loadTargetItemInfo').mockResolvedValue(crop as never);
    // Only `cheap` and `just` survive from this page. `just` sits exactly on the limit of 4,000,
    // `dear` is one won above it, `gone` is sold out, and the second `crop` would duplicate the
    // first entry.
    const allItems = [
      createItem('cheap', 100),
      createItem('just', 4000),
      createItem('dear', 4001),
      createItem('gone', 100, { soldOut: true }),
      createItem('crop', 100),
    ];
    const getTimeDealItemsForGrovioHarvest = jest
      .spyOn(BackendApis, 'getTimeDealItemsForGrovioHarvest')
      .mockImplementation(async (start) => ({
        status: 200,
        data: start === 0 ? allItems : start === 5 ? [createItem('later', 100)] : [],
      }));
    const { result } = renderHook(() => useHarvestItems('crop'), {
      wrapper: ({ children }) => (
        <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
      ),
    });
    await waitFor(() => expect(result.current.items).toBeTruthy());
    // Loads the second page, which adds `later` for `potato` and must add nothing for
    // `potatoTeam`.
    await act(async () => result.current.loadMore());
    await waitFor(() => expect(result.current.items?.map(({ _id }) => _id)).toEqual(expectedIds));
    // The third argument is the price limit.
    expect(getTimeDealItemsForGrovioHarvest.mock.calls[0]?.[2]).toBe(maxPrice);
  },
);
