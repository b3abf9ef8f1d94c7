import { render, renderHook, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { press } from '../platform/pressInTest';
import { UserStore } from '../stores/UserStore';
import { useSignupLureDataByIndex } from './useSignupLureDataByIndex';

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
};
const lure = (index: number, type: string, more = {}) => ({
  index,
  type,
  itemImage: 'https://pictures.example/a.png',
  itemTitle: type,
  ...more,
});
const componentInfo = [
  lure(3, 'coupon', { previousPrice: 12_900, discountRate: 70 }),
  lure(0, 'nowhere'),
  null,
  lure(7, 'farm'),
  lure(9, 'bare', { itemImage: undefined }),
];

test('guests alone get the lures, each opens its own sheet', async () => {
  UserStore.setToggles([{ testName: 'x' }, { signUpLureToggle: true, componentInfo }]);
  const { result, rerender } = renderHook(useSignupLureDataByIndex);
  expect(result.current.data?.map(({ index }) => index)).toEqual([3, 7, 9]);

  render(
    <SafeAreaProvider initialMetrics={metrics}>
      {result.current.data?.map((cell) => cell.render())}
    </SafeAreaProvider>,
  );
  expect(screen.getByText('12,900원')).toBeTruthy();
  expect(screen.getAllByText(/%$/).map(({ props }) => props.children)).toEqual(['70%', '100%']);
  expect(screen.queryByText('bare')).toBeNull();
  for (const type of ['coupon', 'farm']) {
    await press(type);
    expect(result.current).toMatchObject({ modalVisible: true, bannerModalType: type });
  }

  UserStore.changeUserInfo({ needsLogin: false });
  rerender({});
  expect(result.current.data).toBeUndefined();
});
