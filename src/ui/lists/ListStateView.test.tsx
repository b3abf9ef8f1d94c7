import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { AccessibilityInfo, Text } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { ListStateView } from './ListStateView';

const rest = { onRetry: () => {}, emptyText: '없음', endText: '끝' };
test.each([
  ['the first rows load', { count: 0, isLoading: true }, []],
  ['nothing was found', { count: 0, isLoading: false }, ['없음']],
  [
    'the first page failed',
    { count: 0, isLoading: false, hasFailed: true },
    ['불러오지 못했어요.', '다시 시도'],
  ],
  ['it is asked again', { count: 0, isLoading: true, hasFailed: true }, []],
  ['more can come', { count: 20, isLoading: false, hasMore: true }, []],
  [
    'a later page failed',
    { count: 20, isLoading: false, hasFailed: true },
    ['불러오지 못했어요.', '다시 시도'],
  ],
  ['all is there', { count: 20, isLoading: false }, ['끝']],
])('when %s', (_name, props, texts) => {
  render(<ListStateView {...rest} {...props} />);
  expect(screen.UNSAFE_queryAllByType(Text).map((text) => text.props.children)).toEqual(texts);
});

test('whoever has gone on to another screen is not told how a list has fared', async () => {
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
