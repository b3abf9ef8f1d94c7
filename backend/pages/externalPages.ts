/*
 * Serves small static web pages that stand for sites outside the app: customer service, sign-up,
 * legal texts, a farm shop, a grocer and a list of popular searches. The handlers keep no state of
 * their own. The shop routes read the product list from the database on each request, while the
 * legal pages and search words are prepared once when the module loads. The outside search page
 * links to the shop's product pages, and these link on to the contact page.
 */
import type { Database } from '../database/createDatabase';
import { legalTexts } from '../seeds/legalTexts';
import { pictureUrlsOf } from '../seeds/productList';
import type { Feature } from '../server/Feature';
import { createHtmlResponse, escapeHtml } from './createHtmlResponse';

/**
 * Turns each legal text into a pair of route and handler, which `Object.fromEntries` later spreads
 * into the routes. An entry named `terms` would answer `GET /web/terms`. The section HTML is built
 * once at load, and only the response is created per request.
 */
const legalDocuments = Object.entries(legalTexts).map(([name, { title, sections }]) => {
  const texts = sections.map(
    ([heading, text]) => `<h2>${escapeHtml(heading)}</h2><p>${escapeHtml(text)}</p>`,
  );
  return [`GET /web/${name}`, () => createHtmlResponse(title, texts.join(''))];
});

/**
 * The order matters: the page numbers the words from 1 with a CSS counter. The words go into the
 * link and its text as they are, so an entry must be plain text without HTML characters.
 */
const trendingQueries = [
  '첫눈',
  '귤 한 박스',
  '연말정산',
  '붕어빵',
  '핫팩',
  '눈사람 만들기',
  '겨울 캠핑',
  '김장 준비',
  '온수매트',
  '새해 계획',
];

export function externalPageFeature({ products }: Database): Feature {
  // Links are built from this path, so it must stay equal to the path in the `GET
  // /smart-store/farm/products/...` routes below.
  const storePath = '/smart-store/farm/products';
  // Filters on each call, so a product that sells out is gone from the next page that is rendered.
  // Gives at most six products.
  const getAvailable = () => products.all.filter(({ soldOut }) => !soldOut).slice(0, 6);

  return {
    rest: {
      'GET /web/customer-service': () =>
        createHtmlResponse(
          '주미보 고객센터',
          '<h1>주미보 고객센터</h1><p>무엇을 도와드릴까요?</p>',
        ),
      'GET /web/gifticon-chat': () =>
        createHtmlResponse(
          '모바일 쿠폰 상담',
          '<h1>모바일 쿠폰 상담</h1><p>무엇을 도와드릴까요?</p>',
        ),
      'GET /web/shareView': ({ query }) =>
        createHtmlResponse(
          '공유하기',
          `<h1>카페에 공유하기</h1><p>${escapeHtml(query.title ?? '')}</p>`,
        ),
      ...Object.fromEntries(legalDocuments),
      'GET /web/partner': () =>
        createHtmlResponse(
          '제휴사 회원가입',
          '<h1>제휴사 회원가입</h1><p>휴대폰 번호로 가입하세요.</p>',
        ),

      'GET /outside-search': () => {
        const rows = getAvailable().map(
          ({ itemIndex, title }) =>
            `<p><a href="${storePath}/${itemIndex}">${escapeHtml(title)}</a></p>`,
        );
        return createHtmlResponse('다른 쇼핑몰', `<h1>다른 쇼핑몰</h1>${rows.join('')}`);
      },
      'GET /smart-store/farm/products/:number': ({ params, origin }) => {
        // An unknown number falls back to the first available product instead of a 404. This needs
        // at least one product that isn't sold out.
        const product = products.findByIndex(Number(params.number)) ?? getAvailable()[0]!;
        return createHtmlResponse(
          product.title,
          `<h1>${escapeHtml(product.title)}</h1>
<img src="${pictureUrlsOf(product, origin)[0]}" alt="" style="width: 100%; border-radius: 12px">
<p><a href="${storePath}/${product.itemIndex}/contact">판매자 문의</a></p>`,
        );
      },
      'GET /smart-store/farm/products/:number/contact': () =>
        createHtmlResponse('판매자 문의', '<h1>햇살농장</h1><p>02-000-0000</p>'),

      'GET /grocer/goods/:number': ({ params }) =>
        createHtmlResponse(
          '장보기',
          `<h1>장보기 상품 ${Number(params.number)}</h1><p>오늘 밤 도착</p>`,
        ),
      'GET /grocer/cart': () =>
        createHtmlResponse('장보기', '<h1>장바구니</h1><p>2개 담았어요</p>'),

      /** The app hides `.top-banner` and `.footer`. */
      'GET /trends': () =>
        createHtmlResponse(
          '실시간 검색어',
          `<style>
  ol { margin: 16px 0; padding: 0; list-style: none; counter-reset: rank }
  li { counter-increment: rank; border-bottom: 1px solid #f0f2f5 }
  li a { display: flex; align-items: center; gap: 16px; min-height: 56px; color: inherit; font-size: 17px; text-decoration: none }
  li a::before { content: counter(rank); min-width: 20px; font-weight: 700; color: #e03131 }
</style>
<div class="top-banner">광고</div><h1>실시간 검색어</h1><p class="soft">지금 많이 찾는 말이에요.</p>
<ol>${trendingQueries.map((word) => `<li><a href="#${word}">${word}</a></li>`).join('')}</ol>
<div class="footer">사이트 안내</div>`,
        ),
      'GET /backend/common/hot-issue/contents': () => ({
        data: { topBannerText: '지금 뜨고 있는 핫이슈!' },
      }),
    },
  };
}
