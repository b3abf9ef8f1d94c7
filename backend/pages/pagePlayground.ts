import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import type { Database } from '../database/createDatabase';
import { type Feature, RawResponse } from '../server/Feature';
import { createHtmlResponse } from './createHtmlResponse';
import {
  foreignOriginPlaceholder,
  ownOriginPlaceholder,
  type PageMessageOrCommand,
  renderTestControls,
  toPageCommand,
} from './pageControls';

const pageScript = readFileSync(join(__dirname, 'pageScript.js'), 'utf8');

const shareData = {
  shareType: 'Bench_share',
  title: '함께 사요',
  description: '둘이면 더 싸요',
  imageUrl: '',
  templateId: 1,
  payload: { code: 'a&b' },
};

const playgroundUrl = `${ownOriginPlaceholder}/web/bench`;
const foreignPlaygroundUrl = `${foreignOriginPlaceholder}/web/bench`;

function exampleMessages(itemId: string): Record<string, PageMessageOrCommand[]> {
  const screen = { screen: 'ProductDetailScreen', prop: { itemId } };
  const createScreenMessage = (name: string, pageUrl: string) => ({
    type: 'navigateToScreen',
    payload: { screen: name, params: { eventPageMapping: { redirectUrl: pageUrl }, url: pageUrl } },
  });
  const createRequest = (method: string, payload?: object) => ({
    id: 1,
    type: `REQ_${method}`,
    payload,
  });
  const webScreen = { key: 'bench', name: 'bench' };

  return {
    '다른 화면에서 열기': ['WebviewScreen', 'WebScreen', 'WebScreenV2', 'WebEventPage'].flatMap(
      (name) => [
        createScreenMessage(name, playgroundUrl),
        createScreenMessage(name, foreignPlaygroundUrl),
      ],
    ),
    '쇼핑몰 페이지': [
      { type: 'ready' },
      { type: 'goBack' },
      { type: 'pop' },
      { type: 'externalBrowser', data: { url: playgroundUrl } },
      { type: 'openInAppBrowser', data: { url: playgroundUrl } },
      { type: 'openCoupangBottomSheet', url: foreignPlaygroundUrl },
      { type: 'openBottomSheet', data: { url: foreignPlaygroundUrl } },
      {
        type: 'openBottomSheet',
        data: { url: foreignPlaygroundUrl, isFrom: 'bottomSheet', bottomSheetHeight: 50 },
      },
      { type: 'openCartBottomSheet', data: { urls: [] } },
      {
        type: 'openBottomSheetForNaverSearch',
        data: {
          url: `${foreignOriginPlaceholder}/outside-search`,
          injectedJavascript: productParserScript,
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
      { type: 'shareDynamicLink', payload: { title: '함께 사요', url: playgroundUrl } },
      { type: 'storage_getAllKeys', id: 1 },
      createRequest('getAllowedMethods'),
      createRequest('getUserInfo'),
      createRequest('getAppInfo'),
      createRequest('getOfferwallAdIdInfo'),
      createRequest('getAccumulatedPoints'),
      createRequest('getTeamGatheringOrders'),
      createRequest('alert', { title: '계속할까요?', confirmText: '네', cancelText: '아니요' }),
      createRequest('share', { content: { message: '함께 사요' } }),
      createRequest('createShareLink', {
        params: { shareType: 'Bench_share' },
        title: '함께 사요',
      }),
      createRequest('selectSingleImage'),
      createRequest('showLoginModal', { type: 'default', clickRoute: 'bench' }),
      createRequest('toggleProductWish', { productId: itemId, wished: false }),
      createRequest('updateVisitedProductInfo', { productId: itemId }),
      createRequest('pageView', { screen: webScreen, url: playgroundUrl }),
      createRequest('router_Push', {
        screenName: 'bench',
        to: { screenName: 'SearchScreen', params: {} },
      }),
      createRequest('router_Back'),
    ],
    '이벤트 페이지': [
      { type: 'ready', data: { webscreenOptions: { hardwareBackPressEnabled: true } } },
      { type: 'navigate', data: screen },
      { type: 'push', data: screen },
      { type: 'replace', data: screen },
      { type: 'pushToItemScreen', data: screen },
      { type: 'pop', data: {} },
      { type: 'kakaoShare', data: shareData },
      { type: 'linkShare', data: shareData },
      { type: 'share', data: shareData },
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
      toPageCommand('#openBottomShareSheet.', { code: 'bench' }),
      '#goBack',
      toPageCommand('#pop.', {}),
      toPageCommand('#navigate.', screen),
      toPageCommand('#replace.', screen),
      toPageCommand('#push.', screen),
      toPageCommand('#pushToItemScreen.', screen),
      '#gpsPermission.',
      '#vibrate.',
      '#navigateToSettings.',
      toPageCommand('#pemziLoginModal.', { prop: { isFrom: 'bench' } }),
      '#uploadContacs',
      toPageCommand('#sendLuckyBox.', {
        docId: 'gift',
        receiverName: '김하나',
        receiverPhoneNumber: '01000000000',
        selectedItemList: [1, 2, 3, 4, 5].map((tier) => ({ tier, itemTitle: `선물 ${tier}` })),
      }),
      toPageCommand('#toOrderMain.', { props: { itemId, eventPageMapping: 'luckyBoxEvent' } }),
    ],
  };
}

const productParserScript = `
  window.Zumivo = { Naver: {
    parseV1: () => ReactNativeWebView.postMessage(JSON.stringify({
      type: 'naverProductPDPParsed', data: { title: document.title, price: 12900 } })),
    navigateToContactViaAnchor: () => document.querySelector('a').click(),
    parseV1_Detail: () => ReactNativeWebView.postMessage(JSON.stringify({
      type: 'naverProductPDPDetailParsed', data: { seller: document.querySelector('h1').textContent } })),
  } };`;

/** A test page that can send any message to the app and shows what it receives. */
export const pagePlaygroundFeature = ({ products, featureFlags }: Database): Feature => ({
  rest: {
    'GET /__page.js': ({ appOrigin }) =>
      new RawResponse(
        'text/javascript; charset=utf-8',
        pageScript.replace('SHOP', () => toScriptLiteral(appOrigin)),
      ),
    'GET /web/bench': ({ headers }) => {
      const { _id } = products.all.find(({ soldOut }) => !soldOut)!;
      return createHtmlResponse(
        '페이지 시험대',
        `<h1>페이지 시험대</h1>${renderTestControls(headers, exampleMessages(_id))}`,
      );
    },
  },
  simulations: {
    bench: () => {
      featureFlags.eventButton = { imageUrl: '/favicon.ico', destinationUrl: '/web/bench' };
    },
  },
});
