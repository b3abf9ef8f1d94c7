import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import { OrderStore } from '../OrderStore';
import { useMyInfoOrderPages } from './useMyInfoOrderPages';

test('a newly opened list starts with the first page', async () => {
  const request = jest.spyOn(BackendApis, 'fetchUserOrdersInfoForMyInfo');
  request.mockImplementation(async ({ page }) => ({ status: 200, data: [`page ${page}`] }));
  const openList = async () => {
    const { result } = renderHook(useMyInfoOrderPages);
    await act(async () => {});
    return () => act(async () => result.current.loadMore());
  };
  const readOnBelow = await openList();
  await readOnBelow();
  await readOnBelow();
  const readOn = await openList();
  await readOn();
  expect(OrderStore.loadedMyInfoOrdersList).toEqual(['page 1', 'page 2']);
});
