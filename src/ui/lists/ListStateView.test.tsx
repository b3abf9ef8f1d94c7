import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { AccessibilityInfo, Text } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { ListStateView } from './ListStateView';

const rest = { onRetry: () => {}, emptyText: '없음', endText: '끝' };
test.each([
  ['no text while the first page is loading', { count: 0, isLoading: true }, []],
  ['emptyText if there are no rows', { count: 0, isLoading: false }, ['없음']],
  [
    'a retry button if the first page failed',
    { count: 0, isLoading: false, hasFailed: true },
    ['불러오지 못했어요.', '다시 시도'],
  ],
  [
    'no text while the failed first page is loading again',
    { count: 0, isLoading: true, hasFailed: true },
    [],
  ],
  ['no text if another page can follow', { count: 20, isLoading: false, hasMore: true }, []],
  [
    'a retry button if a later page failed',
    { count: 20, isLoading: false, hasFailed: true },
    ['불러오지 못했어요.', '다시 시도'],
  ],
  ['endText if all rows are loaded', { count: 20, isLoading: false }, ['끝']],
])('shows %s', (_name, props, texts) => {
  render(<ListStateView {...rest} {...props} />);
  expect(screen.UNSAFE_queryAllByType(Text).map((text) => text.props.children)).toEqual(texts);
});

test('announces its state only while the screen is focused', async () => {
  const speaking = jest.spyOn(AccessibilityInfo, 'announceForAccessibility');
  let toggleLoading = () => {};
  const Coupons = () => {
    const [isLoading, setIsLoading] = useState(true);
    toggleLoading = () => setIsLoading((was) => !was);
    return <ListStateView count={0} isLoading={isLoading} onRetry={toggleLoading} />;
  };
  await openScreen({ Home: null, Coupons, Cart: null }, 'Coupons');
  await act(() => toggleLoading());
  expect(speaking.mock.calls).toEqual([['아직 해당 내역이 없습니다.']]);
  await act(() => toggleLoading());
  await act(() => navigationRef.navigate('Cart' as never));
  await act(() => toggleLoading());
  expect(speaking).toHaveBeenCalledTimes(1);
});
