import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { inScript } from '../../src/text/inScript';
import type { Books } from '../books/createBooks';
import { Content, type Feature } from '../server/Backend';
import { hostedPage } from './hostedPage';
import { command, foreign, ours, pageControls, type Saying } from './pageControls';

const pageScript = readFileSync(join(__dirname, 'pageScript.js'), 'utf8');

const share = {
  shareType: 'Bench_share',
  title: '함께 사요',
  description: '둘이면 더 싸요',
  imageUrl: '',
  templateId: 1,
  payload: { code: 'a&b' },
};

/** The page itself, once from the application's own origin and once from a foreign one. */
const bench = `${ours}/web/bench`;
const foreignBench = `${foreign}/web/bench`;

/** What the pages of the different hosts say, ready to be pressed. */
function sayings(itemId: string): Record<string, Saying[]> {
  const screen = { screen: 'ProductDetailScreen', prop: { itemId } };
  const host = (name: string, address: string) => ({
    type: 'navigateToScreen',
    payload: { screen: name, params: { eventPageMapping: { redirectUrl: address }, url: address } },
  });
  const request = (method: string, payload?: object) => ({ id: 1, type: `REQ_${method}`, payload });
  const webScreen = { key: 'bench', name: 'bench' };

  return {
    '다른 화면에서 열기': ['WebviewScreen', 'WebScreen', 'WebScreenV2', 'WebEventPage'].flatMap(
      (name) => [host(name, bench), host(name, foreignBench)],
    ),
    '쇼핑몰 페이지': [
      { type: 'ready' },
      { type: 'goBack' },
      { type: 'pop' },
      { type: 'externalBrowser', data: { url: bench } },
      { type: 'openInAppBrowser', data: { url: bench } },
      { type: 'openCoupangBottomSheet', url: foreignBench },
      { type: 'openBottomSheet', data: { url: foreignBench } },
      {
        type: 'openBottomSheet',
        data: { url: foreignBench, isFrom: 'bottomSheet', bottomSheetHeight: 50 },
      },
      { type: 'openCartBottomSheet', data: { urls: [] } },
      {
        type: 'openBottomSheetForNaverSearch',
        data: {
          url: `${foreign}/outside-search`,
          injectedJavascript: readingScript,
        },
      },
      {
        type: 'navigateToItemDetail',
        payload: { journeyBlock: 'bench', itemDetailParams: { itemId } },
      },
      { type: 'navigateToSearch', payload: { journeyBlock: 'bench' } },
      { type: 'openCrawlSearch' },
      { type: 'aiSearch' },
      { type: 'visitedItems' },
      { type: 'shareDynamicLink', payload: { title: '함께 사요', url: bench } },
      { type: 'storage_getAllKeys', id: 1 },
      request('getAllowedMethods'),
      request('getUserInfo'),
      request('getAppInfo'),
      request('getOfferwallAdIdInfo'),
      request('getAccumulatedPoints'),
      request('getTeamGatheringOrders'),
      request('alert', { title: '계속할까요?', confirmText: '네', cancelText: '아니요' }),
      request('share', { content: { message: '함께 사요' } }),
      request('createShareLink', { params: { shareType: 'Bench_share' }, title: '함께 사요' }),
      request('selectSingleImage'),
      request('showLoginModal', { type: 'default', clickRoute: 'bench' }),
      request('toggleProductWish', { productId: itemId, wished: false }),
      request('updateVisitedProductInfo', { productId: itemId }),
      request('pageView', { screen: webScreen, url: bench }),
      request('router_Push', {
        screenName: 'bench',
        to: { screenName: 'SearchScreen', params: {} },
      }),
      request('router_Back'),
    ],
    '이벤트 페이지': [
      { type: 'ready', data: { webscreenOptions: { hardwareBackPressEnabled: true } } },
      { type: 'navigate', data: screen },
      { type: 'push', data: screen },
      { type: 'replace', data: screen },
      { type: 'pushToItemScreen', data: screen },
      { type: 'pop', data: {} },
      { type: 'kakaoShare', data: share },
      { type: 'linkShare', data: share },
      { type: 'share', data: share },
      { type: 'showRewardedAd', data: { adType: 'rewarded', placement: 'BENCH' } },
      { type: 'loadAdmob' },
      { type: 'getIFA' },
      { type: 'statusBarStatus', data: { hidden: true } },
      { type: 'initStepCounter' },
      { type: 'physicalPermission' },
    ],
    '주소로 내리는 명령': [
      '#openLoginModal.',
      '#openAuthenticationModal.',
      command('#openBottomShareSheet.', { code: 'bench' }),
      '#goBack',
      command('#pop.', {}),
      command('#navigate.', screen),
      command('#replace.', screen),
      command('#push.', screen),
      command('#pushToItemScreen.', screen),
      '#gpsPermission.',
      '#vibrate.',
      '#navigateToSettings.',
      command('#pemziLoginModal.', { prop: { isFrom: 'bench' } }),
      '#uploadContacs',
      command('#sendLuckyBox.', {
        docId: 'gift',
        receiverName: '김하나',
        receiverPhoneNumber: '01000000000',
        selectedItemList: [1, 2, 3, 4, 5].map((tier) => ({ tier, itemTitle: `선물 ${tier}` })),
      }),
      command('#toOrderMain.', { props: { itemId, eventPageMapping: 'luckyBoxEvent' } }),
    ],
  };
}

/** Reads a product out of the pages of the outside shop, as the script of a page that asks for one does. */
const readingScript = `
  window.Zumivo = { Naver: {
    parseV1: () => ReactNativeWebView.postMessage(JSON.stringify({
      type: 'naverProductPDPParsed', data: { title: document.title, price: 12900 } })),
    navigateToContactViaAnchor: () => document.querySelector('a').click(),
    parseV1_Detail: () => ReactNativeWebView.postMessage(JSON.stringify({
      type: 'naverProductPDPDetailParsed', data: { seller: document.querySelector('h1').textContent } })),
  } };`;

/**
 * A page that can say anything to the application and shows what it hears. It serves every screen that hosts pages, from
 * an origin of ours and from a foreign one.
 */
export const pageBench = ({ products, switches }: Books): Feature => ({
  rest: {
    /** Every page includes it. */
    'GET /__page.js': ({ shop }) =>
      new Content(
        'text/javascript; charset=utf-8',
        pageScript.replace('SHOP', () => inScript(shop)),
      ),
    'GET /web/bench': ({ headers }) => {
      const { _id } = products.all.find(({ soldOut }) => !soldOut)!;
      return hostedPage(
        '페이지 시험대',
        `<h1>페이지 시험대</h1>${pageControls(headers, sayings(_id))}`,
      );
    },
  },
  acts: {
    /** Puts the page behind the event button of the tab bar. */
    bench: () => {
      switches.eventButton = { imageUrl: '/favicon.ico', destinationUrl: '/web/bench' };
    },
  },
});
