import { act, renderHook } from '@testing-library/react-native';
import { useEffect as mockUseEffect } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { useProductDetailImpression } from './useProductDetailImpression';

jest.mock('@react-navigation/native', () => ({
  useFocusEffect: (effect: () => () => void) => mockUseEffect(effect, [effect]),
}));

test("keeps the current product's visit id when a stale response arrives", async () => {
  const resolvers: Record<string, (value: { status: number; data: { visitId: string } }) => void> =
    {};
  jest
    .spyOn(BackendApis, 'recordUserItemVisit')
    .mockImplementation((itemId) => new Promise((resolve) => (resolvers[itemId] = resolve)));
  const open = (itemId: string) =>
    renderHook(() => useProductDetailImpression(itemId, { isFrom: 'list' }));
  const respond = (itemId: string) =>
    act(async () => resolvers[itemId]!({ status: 200, data: { visitId: `visit of ${itemId}` } }));

  const { result: apple } = await open('apple');
  const { result: pear } = await open('pear');
  await respond('pear');
  await respond('apple');
  expect(ItemStore.visitId).toBe('visit of pear');
  expect([apple.current.current, pear.current.current]).toEqual([
    'visit of apple',
    'visit of pear',
  ]);
});

test('records how the user found the product', async () => {
  const record = jest.spyOn(BackendApis, 'recordUserItemVisit').mockResolvedValue(undefined);
  ItemStore.setImpressionId('batch');
  ItemStore.setJourneyBlock('home');
  const [recoMeta, newRecoMeta] = [{ old: 1 }, { new: 1 }];
  const itemInfo = { recoMeta, newRecoMeta, skuCatalogId: 'a', skuCatalogGroupId: 'b', skuId: 'c' };
  const entryParams = {
    isFrom: 'list',
    enteringComponent: 'door',
    index: 3,
    query: '사과',
    searchId: 'd',
  };
  const { unmount } = await renderHook(() =>
    useProductDetailImpression('apple', { ...entryParams, itemInfo }),
  );
  const expectedFields = ['사과', 'd', 'home', 'door', recoMeta, newRecoMeta, 'a', 'b', 'c'];
  expect(record.mock.calls).toEqual([['apple', 'batch', 'list', 3, null, ...expectedFields]]);
  await unmount();
});

test('returning from the image picker does not count as another visit', async () => {
  const record = jest.spyOn(BackendApis, 'recordUserItemVisit').mockResolvedValue(undefined);
  const listeners: ((state: AppStateStatus) => void)[] = [];
  const remove = jest.fn();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.push(listener);
    return { remove } as never;
  });
  ItemStore.setImpressionId('batch');
  const { unmount } = await renderHook(() =>
    useProductDetailImpression('pear', { isFrom: 'list' }),
  );
  const leaveAndReturn = (isBackgroundForNecessaryUtils: boolean) =>
    act(async () => {
      UserStore.setIsBackgroundForNecessaryUtils(isBackgroundForNecessaryUtils);
      for (const listener of listeners) listener('background');
      UserStore.setIsBackgroundForNecessaryUtils(false);
      for (const listener of listeners) listener('active');
    });
  await leaveAndReturn(true);
  expect(record).toHaveBeenCalledTimes(1);
  await leaveAndReturn(false);
  expect(record).toHaveBeenCalledTimes(2);
  await unmount();
  expect(remove).toHaveBeenCalledTimes(listeners.length);
});
