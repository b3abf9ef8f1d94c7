/*
 * Runs the REST hook through one successful load and one failed refetch, and checks that the error
 * shows up next to the old products instead of replacing them.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import { queryClient } from '../../stores/queryClient';
import { useGetHalfDayDealItemsWithREST } from './useGetHalfDayDealItems';

test('a failed refetch keeps the loaded products', async () => {
  const getHalfDealItems = jest.spyOn(BackendApis, 'getHalfDealItems');
  const option = { teamPurchasePrice: 7450, individualPurchasePrice: 10_000 };
  const item = {
    _id: 'deal',
    itemId: 'pears',
    title: '배',
    dealOptionsInfo: { optionPrices: [option] },
  };
  getHalfDealItems.mockResolvedValueOnce({ status: 200, data: [item] } as never);
  const { result } = await renderHook(useGetHalfDayDealItemsWithREST, {
    wrapper: ({ children }) => (
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    ),
  });
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  // The hook returns a flattened product: `itemId` becomes `_id`, `title` becomes `itemTitle`, and
  // the prices of the option move to the top level.
  const shown = [expect.objectContaining({ _id: 'pears', itemTitle: '배', ...option })];
  expect(result.current).toMatchObject({ items: shown, error: null });

  // An `undefined` response is how a failed request looks here, and the query has to turn it into
  // an error.
  getHalfDealItems.mockResolvedValueOnce(undefined);
  await act(async () => {
    await result.current.refetch();
  });
  await waitFor(() => expect(result.current.error).toBeTruthy());
  expect(result.current).toMatchObject({ items: shown, isLoading: false });
});
