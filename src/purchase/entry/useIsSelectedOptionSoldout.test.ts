/*
 * Puts one cart item with a selection into `OrderStore` and checks whether the hook calls that
 * selection sold out.
 */
import { renderHook } from '@testing-library/react-native';
import type { Order } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { legacyOptionsInfo } from './legacyOptionsInfo';
import { useIsSelectedOptionSoldout } from './useIsSelectedOptionSoldout';

const options = (name: string, ...ids: string[]) => ({
  name,
  options: ids.map((_id) => ({ _id })),
});
/**
 * The ids join one option of each group, so `1_10` is the first colour in the first size. `1_12`
 * has no entry, so selecting the indices 0 and 2 tests a combination that doesn't exist.
 */
const optionsInfo = legacyOptionsInfo(
  [options('색상', '1', '2'), options('사이즈', '10', '11', '12')],
  [
    { _id: '1_10', stock: 3 },
    { _id: '1_11', stock: 0 },
    { _id: '2_10', stock: 3, soldOut: true },
    { _id: '2_11', stock: -1 },
    { _id: '2_12', stock: 3 },
  ],
);

// The record maps the position of an option group to the position of the chosen option in it, not
// to ids.
test.each<[string, Record<number, number>, boolean]>([
  ['a combination in stock is available', { 0: 0, 1: 0 }, false],
  ['a combination without stock is sold out', { 0: 0, 1: 1 }, true],
  ['a combination can be marked as sold out in spite of its stock', { 0: 1, 1: 0 }, true],
  ['a combination with an unlimited stock is available', { 0: 1, 1: 1 }, false],
  ["a combination that doesn't exist is sold out", { 0: 0, 1: 2 }, true],
  ["an incomplete selection doesn't count as sold out", { 0: 1 }, false],
  ["an empty selection doesn't count as sold out", {}, false],
])('%s', async (_, optionIndices, isSoldout) => {
  OrderStore.setCurrentUserOrdersList([{ optionIndices, itemInfo: { optionsInfo } } as Order]);
  const { result } = await renderHook(useIsSelectedOptionSoldout);
  expect(result.current).toBe(isSoldout);
});
