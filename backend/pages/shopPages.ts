import { toScriptLiteral } from '../../src/text/toScriptLiteral';
import { renderProductTiles } from '../catalog/productTiles';
import { currentVariantGroupOf } from '../catalog/variantGroups';
import type { Database } from '../database/createDatabase';
import { deals } from '../deals/dealDefinitions';
import { getAvailableDealProducts, getDealEnd } from '../deals/deals';
import type { Product } from '../seeds/Product';
import { pictureUrlsOf } from '../seeds/productList';
import {
  type ApiRequest,
  type Feature,
  HttpError,
  RawResponse,
  requireUser,
} from '../server/Feature';
import { backButtonHtml, createHtmlResponse, escapeHtml } from './createHtmlResponse';
import { privateListHtml, renderOpenProductScript } from './shopPageScripts';

const productsPerSection = 8;

interface DealPage {
  title: string;
  text: string;
  color: string;
  type: string;
  /** Screen names by button label. */
  screens?: Record<string, string>;
}

const dealPages: Record<string, DealPage> = {
  'main-banner': {
    title: '기획전',
    text: '주제별로 골라 담은 이번 주 특가',
    color: '#4399ED',
    type: 'mainBanner',
  },
  'brand-deal': {
    title: '브랜드딜',
    text: '오늘만 이 가격인 브랜드',
    color: '#EB4F47',
    type: 'newBrandDeal',
  },
  'time-deal': {
    title: '타임특가',
    text: '하루만 이 가격',
    color: '#EB4F47',
    type: 'timeDeal',
    screens: { '시간별 특가 보기': 'TimeDealScreen', '10분 핫딜 보기': 'TenMinDealScreen' },
  },
};

const campaigns: Record<string, [title: string, ...categories: number[]]> = {
  'grocery-deal': ['장보기 특가', 3],
  'family-deal': ['패밀리 특가', 2, 5],
  'fashion-deal/brand': ['패션 브랜드 특가', 0],
  'fashion-deal/category': ['패션 잡화 특가', 0],
  'summer-black-friday': ['여름 블랙프라이데이', 0, 1, 3, 8],
  'summer-deal-24': ['여름 특가', 0, 1, 3],
  'summer-deal-24/detail/core': ['여름 특가 핵심 상품', 1, 3],
};
const maxCampaignProducts = 20;

const renderBanner = (title: string, text: string, color: string) =>
  `<div class="banner" style="background: ${color}"><h1>${title}</h1>${text}</div>`;

const renderScreenButton = (label: string, screen: string) =>
  `<button class="main" style="margin-top: 8px" onclick="say({ type: 'navigateToScreen', payload: { screen: '${screen}', params: {} } })">${label}</button>`;

export function shopPageFeature(database: Database): Feature {
  const { clock, products, visits } = database;
  const { getOnSale } = products;

  const renderListPage = (
    title: string,
    text: string,
    listedProducts: Product[],
    { origin }: ApiRequest,
  ) =>
    createHtmlResponse(
      title,
      `${backButtonHtml}${renderOpenProductScript(`Web_${title}`)}<h1>${title}</h1><p class="soft">${text}</p>${renderProductTiles(listedProducts, origin, clock.now())}`,
    );

  const createCampaignHandler = (title: string, categories: number[]) => (request: ApiRequest) => {
    const getDiscountRate = (product: Product) =>
      currentVariantGroupOf(product, clock.now()).discountRate;
    const listedProducts = getOnSale()
      .filter(({ largeCategoryId }) => categories.includes(largeCategoryId))
      .sort((a, b) => getDiscountRate(b) - getDiscountRate(a))
      .slice(0, maxCampaignProducts);
    return renderListPage(title, '할인율이 높은 상품부터 모았어요.', listedProducts, request);
  };

  return {
    rest: {
      ...Object.fromEntries(
        Object.entries(campaigns).map(([path, [title, ...categories]]) => [
          `GET /shop/deals/${path}`,
          createCampaignHandler(title, categories),
        ]),
      ),
      'GET /shop/deals/:name': ({ params, origin }) => {
        const page = Object.hasOwn(dealPages, params.name!) && dealPages[params.name!];
        if (!page) throw new HttpError(404);
        const sections = deals
          .filter((deal) => deal.type === page.type && getDealEnd(deal, clock.now()))
          .map((deal) => {
            const dealProducts = getAvailableDealProducts(database, deal).slice(
              0,
              productsPerSection,
            );
            return `<h2>${deal.title}</h2>${renderProductTiles(dealProducts, origin, clock.now())}`;
          });
        return createHtmlResponse(
          page.title,
          backButtonHtml +
            renderOpenProductScript(`Home_${params.name}`) +
            renderBanner(page.title, page.text, page.color) +
            Object.entries(page.screens ?? {})
              .map(([label, screen]) => renderScreenButton(label, screen))
              .join('') +
            sections.join(''),
        );
      },
      'GET /shop/deals/price-lab/home': (request) =>
        renderListPage(
          'AI 최저가',
          '요즘 가장 많이 찾는 상품이에요.',
          getOnSale().slice(0, 20),
          request,
        ),
      'GET /shop/deals/price-lab/visited-items': () =>
        createHtmlResponse(
          '최근 본 상품',
          `${backButtonHtml}${renderOpenProductScript('Web_visited')}<h1>최근 본 상품</h1>${privateListHtml}`,
        ),
      'GET /shop/deals/price-lab/visited-items/list': (request) => {
        const visitedProducts = visits.forUser(requireUser(request)).map(({ product }) => product);
        const html = visitedProducts.length
          ? renderProductTiles(visitedProducts, request.origin, clock.now())
          : '아직 둘러본 상품이 없어요.';
        return new RawResponse('text/html; charset=utf-8', html);
      },
      'GET /shop/home': (request) =>
        renderListPage('주미보', '함께 사면 더 싸요.', getOnSale().slice(0, 30), request),
      'GET /shop/cart': (request) =>
        renderListPage(
          '장바구니',
          '담은 상품이 없어요. 이런 상품은 어때요?',
          getOnSale().slice(30, 40),
          request,
        ),
      'GET /crawl/search': (request) =>
        renderListPage(
          '다른 쇼핑몰 상품 찾기',
          '가격을 비교해 보세요.',
          getOnSale().slice(40, 50),
          request,
        ),
      'GET /shop/my-info': () =>
        createHtmlResponse(
          '내 정보',
          `<h1 id="name">내 정보</h1>
<p class="soft" id="orders"></p>
<button onclick="say({ type: 'navigateToScreen', payload: { screen: 'MyOrderListScreen' } })">주문/배송</button>
<button onclick="say({ type: 'navigateToScreen', payload: { screen: 'Settings' } })">설정</button>
<script>
  document.addEventListener('message', ({ data }) => {
    const { type, payload } = JSON.parse(data);
    if (type === 'RES_getPrePayAndInDeliveryOrderCounts')
      orders.textContent = '배송 중인 상품 ' + payload.data.inDeliveryOrderCounts + '개';
  });
  say({ type: 'ready' });
  say({ type: 'REQ_getPrePayAndInDeliveryOrderCounts', id: 1 });
</script>`,
        ),

      /** The product page for browsers. The app also shows this page if the feature flag `pdp-webview` is set. */
      'GET /shop/product/:itemId': ({ params, query, origin }) => {
        const product = products.findById(params.itemId);
        if (!product) return createHtmlResponse('주미보 상품', '<h1>상품을 찾을 수 없어요</h1>');
        return createHtmlResponse(
          product.title,
          `${renderOpenProductScript('Web_product')}
<img src="${pictureUrlsOf(product, origin)[0]}" alt="" style="width: 100%; border-radius: 12px">
<h1 id="title">${escapeHtml(product.title)}</h1>
<pre id="data"></pre>
<script>document.getElementById('data').textContent = ${toScriptLiteral(query.data)};</script>`,
        );
      },
    },
  };
}
