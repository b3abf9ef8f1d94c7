/*
 * Tests the two global sheet components from the outside: a request is opened through the store
 * functions, the sheet is rendered, and the test then plays the part of the web page by calling
 * the handlers of the mocked web view. Dialogs, drags and the keyboard are simulated in the same
 * way. Injected scripts are collected in one array shared by all tests, so a test must clear it or
 * look at its last entry.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Alert, DeviceEventEmitter, PanResponder } from 'react-native';
import { SafeAreaFrameContext } from 'react-native-safe-area-context';
import { AppConfig } from '../../config/AppConfig';
import { answerDialog, press } from '../../platform/pressInTest';
import { WindowInTest } from '../../platform/WindowInTest';
import { openGlobalBottomSheet } from '../openGlobalBottomSheet';
import { openOutsideShopCartFlow, openOutsideShopSearch, openPageSheet } from '../openPageSheet';
import { outsideShopEvents } from '../outsideShopEvents';
import { GlobalWebViewBottomSheet } from './GlobalWebViewBottomSheet';
import { NaverWebViewBottomSheet } from './NaverWebViewBottomSheet';

// Restores real timers even when the test with fake timers fails midway.
afterEach(() => jest.useRealTimers());

const url = 'https://shop.example/';
const scripts: string[] = [];
/**
 * Stands in for the native web view behind a ref: `createNodeMock` returns it for `WebView`, so
 * each injected script ends up in `scripts`.
 */
const view = { injectJavaScript: (script: string) => scripts.push(script) };
const renderSheet = (Sheet: ComponentType) =>
  render(
    <WindowInTest>
      <Sheet />
    </WindowInTest>,
    { createNodeMock: ({ type }) => (type === ('WebView' as never) ? view : null) },
  );
/**
 * Reads the props anew on each call, because a render can replace the handlers and the source.
 */
const webView = () => screen.UNSAFE_getByType('WebView' as never).props;
/**
 * The async `act` also waits for promises that the message handler starts.
 */
const sendMessage = (message: object) =>
  act(async () => webView().onMessage({ nativeEvent: { data: JSON.stringify(message) } }));
/**
 * Imitates a navigation inside the page. The second handler is optional, since `PageSheet` passes
 * none.
 */
const goTo = (address: string) =>
  act(() => {
    webView().onLoadStart({ nativeEvent: { url: address } });
    webView().onNavigationStateChange?.({ url: address });
  });
/**
 * Uses the query variant, which returns null for a closed sheet instead of throwing.
 */
const isOpen = () => screen.UNSAFE_queryByType('WebView' as never) !== null;

test.each([
  ['a draggable sheet', GlobalWebViewBottomSheet, { url }],
  ['a sheet of a fixed height', GlobalWebViewBottomSheet, { url, isFrom: 'bottomSheet' }],
  [
    "the guide to another shop's cart",
    GlobalWebViewBottomSheet,
    { urls: [url], isFrom: 'cartBottomSheet' },
  ],
  ['the product search in another shop', NaverWebViewBottomSheet, { url, mode: 'naverSearch' }],
])('makes room for the keyboard in %s', (_label, Sheet, request) => {
  openGlobalBottomSheet(request);
  renderSheet(Sheet);
  // Checked before the keyboard appears, so the later match must come from the event.
  expect(JSON.stringify(screen.toJSON())).not.toContain('"paddingBottom":280');
  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { height: 280 } }));
  expect(JSON.stringify(screen.toJSON())).toContain('"paddingBottom":280');
});

test('asks only once whether the user has signed in to the other shop, and only once whether the cart is filled', async () => {
  const dialog = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const names = ['로그인', '사과', '장바구니'];
  // The last platform has no badge of its own and falls back to the default one.
  const platforms = ['kurly', 'coupang', 'a new shop'];
  openOutsideShopCartFlow({
    urls: names.map((_label, index) => `${url}${index}`),
    titles: names.map((title, index) => ({ title, platform: platforms[index] })),
  });
  renderSheet(GlobalWebViewBottomSheet);
  const page = () => names[Number(webView().source.uri.replace(url, ''))];
  const answerQuestion = async (question: string, text: string) => {
    // The second argument of `Alert.alert` is the message, here the question.
    await waitFor(() => expect(dialog.mock.lastCall?.[1]).toBe(question));
    await answerDialog(text);
  };

  await press('다음');
  // "아니요" keeps the user on the page but still counts as an answer, so the next tap moves on
  // without a dialog.
  await answerQuestion('로그인을 완료하신게 맞나요?', '아니요');
  expect(page()).toBe('로그인');
  await press('다음');
  expect(page()).toBe('사과');
  await press('다음');
  await answerQuestion('장바구니에 상품을 담으셨나요?', '담았어요');
  expect(page()).toBe('장바구니');
  await press('장바구니');
  // The opened list shows the other pages, but not the current page.
  expect(screen.getAllByText('장바구니')).toHaveLength(1);
  await press('사과');
  expect(page()).toBe('사과');
  await press('다음');
  // On the last page the next button reads "닫기". No question belongs to index 2, so the flow
  // closes directly.
  await press('닫기');
  expect(screen.queryByText('닫기')).toBeNull();
  expect(dialog).toHaveBeenCalledTimes(2);

  // When the flow is opened again, the questions aren't repeated.
  await act(async () =>
    openOutsideShopCartFlow({ urls: names.map((_label, index) => `${url}${index}`) }),
  );
  // The reopened flow starts with nothing confirmed in memory, so the answers must come from the
  // device's storage.
  await press('다음');
  expect(page()).toBe('사과');
  expect(dialog).toHaveBeenCalledTimes(2);
});

// Both results fit an available height of 844: 40 percent is 337.6, and the default 70 percent is
// 590.8, each rounded down.
test.each([
  ['the requested height', 40, 337],
  ['a default height if the page requests none', undefined, 590],
])('a sheet of a fixed height has %s', (_label, bottomSheetHeight, height) => {
  openPageSheet({ url, isFrom: 'bottomSheet', bottomSheetHeight });
  renderSheet(GlobalWebViewBottomSheet);
  expect(JSON.stringify(screen.toJSON())).toContain(`"height":${height}`);
});

test('the page of an outside shop is hidden while the app reads a product from it, and reappears after a timeout', async () => {
  jest.useFakeTimers();
  const { smartStore } = AppConfig.outsideShopPrefixes;
  openOutsideShopSearch({ url, script: 'readShop();' });
  renderSheet(NaverWebViewBottomSheet);
  const fail = (statusCode: number) =>
    act(() => webView().onHttpError({ nativeEvent: { statusCode, url } }));
  // This sheet tolerates a 404 and shows the error from a higher status, so a missing page of the
  // shop stays visible.
  fail(404);
  expect(screen.queryByText('연결 오류')).toBeNull();
  fail(500);
  screen.getByText('연결 오류');
  goTo(`https://shop.example${smartStore}/farm/products/1`);
  // The shop's page re-renders without a load event, so the script runs after a delay.
  scripts.length = 0;
  // No load end is reported here; passing time alone triggers the script. The trailing `true;`
  // gives the injected script a plain final value.
  act(() => jest.advanceTimersByTime(500));
  expect(scripts).toEqual(['readShop();\ntrue;']);
  // The comma after the zero keeps values such as 0.5 from matching.
  const isHidden = () => JSON.stringify(screen.toJSON()).includes('"opacity":0,');
  fireEvent.press(screen.getByText('이 상품 등록하기'));
  expect(isHidden()).toBe(true);
  // No parsed data ever arrives, so the timeout must bring the page back.
  act(() => jest.advanceTimersByTime(20_000));
  expect(isHidden()).toBe(false);
});

test('a retry in a sheet reopens the latest page', () => {
  openPageSheet({ url });
  renderSheet(GlobalWebViewBottomSheet);
  // Moves away from the requested address first, so that reopening the original one would fail the
  // test.
  goTo(`${url}next`);
  act(() => webView().onError({ nativeEvent: {} }));
  fireEvent.press(screen.getByText('다시 시도'));
  expect(webView().source.uri).toBe(`${url}next`);
});

test('`GlobalWebViewBottomSheet` ignores the message `goBack`, but closes after the message `close`', async () => {
  openPageSheet({ url });
  renderSheet(GlobalWebViewBottomSheet);
  await sendMessage({ type: 'goBack' });
  expect(isOpen()).toBe(true);
  await sendMessage({ type: 'close' });
  expect(isOpen()).toBe(false);
});

// 300 points at speed 3 exceeds both limits for a fast close, 200 and 2. 60 points at speed 0
// reaches none of the limits.
test.each([
  ['closes after a long, fast drag', { dy: 300, vy: 3 }, false],
  ['stays open after a short drag', { dy: 60, vy: 0 }, true],
])('a sheet %s', async (_label, gesture, isStillOpen) => {
  const create = jest.spyOn(PanResponder, 'create');
  openPageSheet({ url });
  renderSheet(GlobalWebViewBottomSheet);
  // Calls the release handler given to `PanResponder.create` directly, so no native touch events
  // are needed.
  await act(async () =>
    create.mock.lastCall![0].onPanResponderRelease!({} as never, gesture as never),
  );
  expect(isOpen()).toBe(isStillOpen);
});

// The same tree is rendered again with a lower frame, so the open sheet isn't remounted and has to
// adapt its height itself.
test('a sheet shrinks with the window', async () => {
  const sheetOn = (height: number) => (
    <WindowInTest>
      <SafeAreaFrameContext value={{ x: 0, y: 0, width: 390, height }}>
        <GlobalWebViewBottomSheet />
      </SafeAreaFrameContext>
    </WindowInTest>
  );
  openPageSheet({ url });
  render(sheetOn(844));
  // Takes the first numeric height in the rendered tree.
  const height = () => Number(/"height":([\d.]+)/.exec(JSON.stringify(screen.toJSON()))![1]);
  await waitFor(() => expect(height()).toBeGreaterThan(500));
  screen.rerender(sheetOn(430));
  await waitFor(() => expect(height()).toBeLessThan(310));
});

test('the height of a sheet follows the finger that drags it', async () => {
  const create = jest.spyOn(PanResponder, 'create');
  openPageSheet({ url });
  renderSheet(GlobalWebViewBottomSheet);
  const { onPanResponderGrant, onPanResponderMove } = create.mock.lastCall![0];
  // `dy` is the total distance since the drag began, not the step since the last move, so the
  // calls don't add up.
  const heightAt = async (dy: number) => {
    await act(async () => onPanResponderMove!({} as never, { dy } as never));
    return Number(/"height":([\d.]+)/.exec(JSON.stringify(screen.toJSON()))![1]);
  };
  await act(async () => onPanResponderGrant!({} as never, {} as never));
  const smallHeight = await heightAt(-100);
  // Moving from -100 to -300 raises the finger by 200 points, and the sheet must grow by the same
  // amount.
  expect((await heightAt(-300)) - smallHeight).toBeCloseTo(200);
  // A part of the sheet and of the screen behind it always stays visible.
  expect([await heightAt(-2000), await heightAt(2000)]).toEqual([801, 84]);
});

// Follows the whole extraction: search page, product page, its parsed data, the contact page with
// the phone number, and finally one merged event.
test("adds the seller's phone number to the data of a product from another shop", async () => {
  const { search, smartStore } = AppConfig.outsideShopPrefixes;
  const product = `https://shop.example${smartStore}/farm/products/1`;
  const events: object[] = [];
  const stop = outsideShopEvents.subscribe((event) => events.push(event));
  openOutsideShopSearch({ url: `https://shop.example${search}`, script: 'readShop();' });
  renderSheet(NaverWebViewBottomSheet);
  goTo(`https://shop.example${search}?query=apple`);
  screen.getByText('원하는 상품을 검색해 상세페이지에서 등록하세요');
  // A search page is no single product, so there is nothing to register yet.
  expect(screen.queryByText('이 상품 등록하기')).toBeNull();

  goTo(product);
  fireEvent.press(screen.getByText('이 상품 등록하기'));
  // The `s` flag lets the dot match line breaks, as the script has several lines.
  expect(scripts.at(-1)).toMatch(/^readShop\(\);.*parseV1\?/s);
  await sendMessage({ type: 'naverProductPDPParsed', data: { title: '꿀사과', price: 9900 } });
  // The product data alone doesn't finish the extraction: the sheet first sends the page on to the
  // seller's contact page.
  expect(scripts.at(-1)).toContain('navigateToContactViaAnchor');
  goTo(`${product}/contact`);
  expect(scripts.at(-1)).toContain('parseV1_Detail');
  const seller = { type: 'naverProductPDPDetailParsed', data: { phone: '02-000-0000' } };
  await sendMessage(seller);
  // The repeated message must not publish the merged product twice.
  await sendMessage(seller);
  expect(events).toEqual([
    { type: 'naverExtraction:start' },
    {
      type: 'naverProductMerged',
      data: { title: '꿀사과', price: 9900, phone: '02-000-0000' },
    },
    { type: 'naverExtraction:finish' },
  ]);
  await waitFor(() => expect(isOpen()).toBe(false));
  stop();
  // Published after unsubscribing, so the count must stay at three.
  outsideShopEvents.publish({ type: 'late' });
  expect(events).toHaveLength(3);
});
