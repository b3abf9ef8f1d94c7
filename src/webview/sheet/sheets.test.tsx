import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Alert, DeviceEventEmitter } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { openGlobalBottomSheet } from '../openGlobalBottomSheet';
import { openCartFlow } from '../openPageSheet';
import { GlobalWebViewBottomSheet } from './GlobalWebViewBottomSheet';
import { NaverWebViewBottomSheet } from './NaverWebViewBottomSheet';

const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const frame = { x: 0, y: 0, width: 390, height: 844 };
const url = 'https://shop.example/';
const draw = (Sheet: ComponentType) =>
  render(
    <SafeAreaProvider initialMetrics={{ insets, frame }}>
      <Sheet />
    </SafeAreaProvider>,
  );

test.each([
  ['one that can be dragged', GlobalWebViewBottomSheet, { url }],
  ['one of a fixed height', GlobalWebViewBottomSheet, { url, isFrom: 'bottomSheet' }],
  ['a flow of pages', GlobalWebViewBottomSheet, { urls: [url], isFrom: 'cartBottomSheet' }],
  ['the search in an outside shop', NaverWebViewBottomSheet, { url, mode: 'naverSearch' }],
])('the keyboard covers no field of a page in a sheet: %s', (_name, Sheet, request) => {
  openGlobalBottomSheet(request);
  draw(Sheet);
  expect(JSON.stringify(screen.toJSON())).not.toContain('"paddingBottom":280');
  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { height: 280 } }));
  expect(JSON.stringify(screen.toJSON())).toContain('"paddingBottom":280');
});

test('a flow leads through its pages, and asks at the end of each what belongs to it, once', async () => {
  const dialog = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const names = ['로그인', '사과', '장바구니'];
  openCartFlow({
    urls: names.map((_name, place) => `${url}${place}`),
    titles: names.map((title) => ({ title, platform: 'kurly' })),
  });
  draw(GlobalWebViewBottomSheet);
  const page = () => {
    const { source } = screen.UNSAFE_getByType('WebView' as never).props;
    return names[Number(source.uri.replace(url, ''))];
  };
  const answer = async (question: string, text: string) => {
    await waitFor(() => expect(dialog.mock.lastCall?.[1]).toBe(question));
    const button = dialog.mock.lastCall![2]!.find((each) => each.text === text);
    await act(async () => button!.onPress!());
  };
  const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)));

  await press('다음');
  await answer('로그인을 완료하신게 맞나요?', '아니요');
  expect(page()).toBe('로그인');
  await press('다음');
  expect(page()).toBe('사과');
  await press('다음');
  await answer('장바구니에 상품을 담으셨나요?', '담았어요');
  expect(page()).toBe('장바구니');
  await press('장바구니');
  await press('사과');
  expect(page()).toBe('사과');
  await press('다음');
  await press('닫기');
  expect(screen.queryByText('닫기')).toBeNull();
  expect(dialog).toHaveBeenCalledTimes(2);
});
