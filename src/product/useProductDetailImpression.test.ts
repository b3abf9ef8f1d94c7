import { act, renderHook } from '@testing-library/react-native';
import { useEffect as mockUseEffect } from 'react';
import { BackendApis } from '../net/BackendApis';
import { ItemStore } from '../stores/ItemStore';
import { useProductDetailImpression } from './useProductDetailImpression';

jest.mock('@react-navigation/native', () => ({
  useFocusEffect: (effect: () => () => void) => mockUseEffect(effect, [effect]),
}));

test('a late answer does not hide the visit of the product that was opened since', async () => {
  const answers: Record<string, (value: { status: number; data: { visitId: string } }) => void> =
    {};
  jest
    .spyOn(BackendApis, 'recordUserItemVisit')
    .mockImplementation((itemId) => new Promise((done) => (answers[itemId] = done)));
  const open = (itemId: string) =>
    renderHook(() => useProductDetailImpression(itemId, { isFrom: 'list' }));
  const answer = (itemId: string) =>
    act(async () => answers[itemId]!({ status: 200, data: { visitId: `visit of ${itemId}` } }));

  const { result: apple } = await open('apple');
  const { result: pear } = await open('pear');
  await answer('pear');
  await answer('apple');
  expect(ItemStore.visitId).toBe('visit of pear');
  expect([apple.current.current, pear.current.current]).toEqual([
    'visit of apple',
    'visit of pear',
  ]);
});
