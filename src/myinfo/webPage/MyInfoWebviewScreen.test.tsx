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
const shopUrl = 'https://shop.example/cart';

function openPage() {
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

test("sends the session only to pages of the shop's site", async () => {
  const page = openPage();
  expect(page.webView().source.uri).toBe(address);
  page.messages.length = 0;
  await page.sendMessage({ type: 'ready' });
  const { codePushVersion } = AppConfig;
  const payload = { token: 'secret', userId: 'user', codePushVersion };
  expect(page.messages).toEqual([{ type: 'init', payload }]);

  page.goTo('https://advertiser.example/');
  await page.sendMessage({ type: 'ready' });
  AuthStore.setToken('newer');
  expect(page.messages).toHaveLength(1);
});

test.each([
  ['without data closes no screen', { type: 'pop' }, ['Home', 'List', 'MainBMyInfoScreen']],
  ['without a count closes one screen', { type: 'pop', data: {} }, ['Home', 'List']],
  [
    'with a count closes several screens',
    { type: 'pop', data: { payload: { count: 2 } } },
    ['Home'],
  ],
])('the message "pop" %s', async (_label, message, open) => {
  const page = openPage();
  await page.sendMessage(message);
  expect(page.screens()).toEqual(open);
});

test('handles messages in the format of the my-info page', async () => {
  const page = openPage();
  await page.sendMessage({ type: 'externalBrowser', data: { data: { url: shopUrl } } });
  expect(openOutside).toHaveBeenCalledWith(shopUrl);

  await page.sendMessage({ type: 'openCartBottomSheet', data: { urls: [shopUrl] } });
  expect(GlobalBottomSheetStore.sheet.visible).toBe(false);
  const titleArray = [{ title: '장바구니' }];
  await page.sendMessage({
    type: 'openCartBottomSheet',
    data: { urls: [shopUrl], cartInfo: {}, titleArray },
  });
  expect(GlobalBottomSheetStore.sheet).toMatchObject({ visible: true, url: shopUrl, titleArray });

  const data = { url: shopUrl, injectedJavaScript: 'read()' };
  await page.sendMessage({ type: 'openBottomSheetForNaverSearch', data });
  expect(GlobalBottomSheetStore.sheet.injectedJavaScript).toBeFalsy();

  await page.sendMessage({ type: 'logImpressionItem', payload: { itemId: 'a', itemTitle: 'b' } });
  expect(ItemStore.impressionItems).toHaveLength(1);
});
