import { AppConfig } from '../../config/AppConfig';
import { openOutside } from '../../platform/links';
import { AuthStore } from '../../stores/AuthStore';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import { GlobalBottomSheetStore } from '../../webview/GlobalBottomSheetStore';
import { renderHostInTest } from '../../webview/renderHostInTest';
import { MyInfoWebviewScreen } from './MyInfoWebviewScreen';

jest.mock('../../platform/links', () => ({ openOutside: jest.fn(async () => {}) }));

const address = `${AppConfig.shopUrl}/my-info?timer=0`;
const shop = 'https://shop.example/cart';

function show() {
  const params = { url: '/my-info', webviewPrefixType: 'shop', isFullScreen: true, timer: 0 };
  const page = renderHostInTest('MainBMyInfoScreen', MyInfoWebviewScreen, params);
  page.goTo(address);
  return page;
}

beforeEach(() => {
  AuthStore.setToken('secret');
  UserStore.changeUserInfo({ _id: 'user' });
  ItemStore.setImpressionItems([]);
  GlobalBottomSheetStore.setSheet({ visible: false });
});

test('opens the page of the shop site, and gives it the session alone', async () => {
  const page = show();
  expect(page.webView().source.uri).toBe(address);
  page.heard.length = 0;
  await page.say({ type: 'ready' });
  const { codePushVersion } = AppConfig;
  const payload = { token: 'secret', userId: 'user', codePushVersion };
  expect(page.heard).toEqual([{ type: 'init', payload }]);

  page.goTo('https://advertiser.example/');
  await page.say({ type: 'ready' });
  AuthStore.setToken('newer');
  expect(page.heard).toHaveLength(1);
});

test.each([
  [{ type: 'pop' }, ['Home', 'List', 'MainBMyInfoScreen']],
  [{ type: 'pop', data: {} }, ['Home', 'List']],
  [{ type: 'pop', data: { payload: { count: 2 } } }, ['Home']],
])('%j leaves %j open', async (message, open) => {
  const page = show();
  await page.say(message);
  expect(page.screens()).toEqual(open);
});

test('reads addresses, carts and scripts where this page puts them', async () => {
  const page = show();
  await page.say({ type: 'externalBrowser', data: { data: { url: shop } } });
  expect(openOutside).toHaveBeenCalledWith(shop);

  await page.say({ type: 'openCartBottomSheet', data: { urls: [shop] } });
  expect(GlobalBottomSheetStore.sheet.visible).toBe(false);
  const titleArray = [{ title: '장바구니' }];
  await page.say({ type: 'openCartBottomSheet', data: { urls: [shop], cartInfo: {}, titleArray } });
  expect(GlobalBottomSheetStore.sheet).toMatchObject({ visible: true, url: shop, titleArray });

  const data = { url: shop, injectedJavaScript: 'read()' };
  await page.say({ type: 'openBottomSheetForNaverSearch', data });
  expect(GlobalBottomSheetStore.sheet.injectedJavaScript).toBeFalsy();

  await page.say({ type: 'logImpressionItem', payload: { itemId: 'a', itemTitle: 'b' } });
  expect(ItemStore.impressionItems).toHaveLength(1);
});
