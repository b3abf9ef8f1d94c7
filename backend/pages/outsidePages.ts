import type { Books } from '../books/createBooks';
import { legalTexts } from '../seeds/legalTexts';
import { picturesOf } from '../seeds/productList';
import type { Feature } from '../server/Backend';
import { hostedPage, inPage } from './hostedPage';

const legalDocuments = Object.entries(legalTexts).map(([name, { title, sections }]) => {
  const texts = sections.map(
    ([heading, text]) => `<h2>${inPage(heading)}</h2><p>${inPage(text)}</p>`,
  );
  return [`GET /web/${name}`, () => hostedPage(title, texts.join(''))];
});

/** Where the application sends people outside itself, and the outside shops whose pages it shows. */
export function outsidePages({ products }: Books): Feature {
  const store = '/smart-store/farm/products';
  const offered = () => products.all.filter(({ soldOut }) => !soldOut).slice(0, 6);

  return {
    rest: {
      'GET /web/customer-service': () =>
        hostedPage('주미보 고객센터', '<h1>주미보 고객센터</h1><p>무엇을 도와드릴까요?</p>'),
      'GET /web/gifticon-chat': () =>
        hostedPage('모바일 쿠폰 상담', '<h1>모바일 쿠폰 상담</h1><p>무엇을 도와드릴까요?</p>'),
      'GET /web/shareView': ({ query }) =>
        hostedPage('공유하기', `<h1>카페에 공유하기</h1><p>${inPage(query.title ?? '')}</p>`),
      ...Object.fromEntries(legalDocuments),
      'GET /web/partner': () =>
        hostedPage('제휴사 회원가입', '<h1>제휴사 회원가입</h1><p>휴대폰 번호로 가입하세요.</p>'),

      'GET /outside-search': () => {
        const rows = offered().map(
          ({ itemIndex, title }) => `<p><a href="${store}/${itemIndex}">${inPage(title)}</a></p>`,
        );
        return hostedPage('다른 쇼핑몰', `<h1>다른 쇼핑몰</h1>${rows.join('')}`);
      },
      'GET /smart-store/farm/products/:number': ({ params, origin }) => {
        const product = products.numbered(Number(params.number)) ?? offered()[0]!;
        return hostedPage(
          product.title,
          `<h1>${inPage(product.title)}</h1>
<img src="${picturesOf(product, origin)[0]}" alt="" style="width: 100%; border-radius: 12px">
<p><a href="${store}/${product.itemIndex}/contact">판매자 문의</a></p>`,
        );
      },
      'GET /smart-store/farm/products/:number/contact': () =>
        hostedPage('판매자 문의', '<h1>햇살농장</h1><p>02-000-0000</p>'),

      'GET /grocer/goods/:number': ({ params }) =>
        hostedPage('장보기', `<h1>장보기 상품 ${Number(params.number)}</h1><p>오늘 밤 도착</p>`),
      'GET /grocer/cart': () => hostedPage('장보기', '<h1>장바구니</h1><p>2개 담았어요</p>'),
    },
  };
}
