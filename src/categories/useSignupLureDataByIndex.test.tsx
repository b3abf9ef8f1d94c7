/*
 * Checks which sign-up offers become cards, what the cards show, and that tapping one opens the
 * sheet for its type.
 */
import { render, renderHook, screen } from '@testing-library/react-native';
import { press } from '../platform/pressInTest';
import { WindowInTest } from '../platform/WindowInTest';
import { UserStore } from '../stores/UserStore';
import { useSignupLureDataByIndex } from './useSignupLureDataByIndex';

const lure = (index: number, type: string, more = {}) => ({
  index,
  type,
  itemImage: 'https://pictures.example/a.png',
  itemTitle: type,
  ...more,
});
/**
 * The null entry and the one with index 0 are dropped. The one without a picture stays in the
 * data, but its card shows no title.
 */
const componentInfo = [
  lure(3, 'coupon', { previousPrice: 12_900, discountRate: 70 }),
  lure(0, 'nowhere'),
  null,
  lure(7, 'farm'),
  lure(9, 'bare', { itemImage: undefined }),
];

test('shows sign-up offers only to guests', async () => {
  // The first toggle lacks the flag, so the hook has to search past it.
  UserStore.setToggles([{ testName: 'x' }, { signUpLureToggle: true, componentInfo }]);
  const { result, rerender } = renderHook(useSignupLureDataByIndex);
  expect(result.current.data?.map(({ index }) => index)).toEqual([3, 7, 9]);

  render(<WindowInTest>{result.current.data?.map((cell) => cell.render())}</WindowInTest>);
  expect(screen.getByText('12,900원')).toBeTruthy();
  // The farm offer has no `discountRate`, and its card shows 100%.
  expect(screen.getAllByText(/%$/).map(({ props }) => props.children)).toEqual(['70%', '100%']);
  expect(screen.queryByText('bare')).toBeNull();
  for (const type of ['coupon', 'farm']) {
    await press(type);
    expect(result.current).toMatchObject({ modalVisible: true, bannerModalType: type });
  }

  UserStore.changeUserInfo({ needsLogin: false });
  // The hook runs outside an `observer` here, so the store change needs a manual render.
  rerender({});
  expect(result.current.data).toBeUndefined();
});
