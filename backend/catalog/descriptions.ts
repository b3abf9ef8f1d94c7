import type { Product } from '../seeds/Product';
import { pictureUrlsOf } from '../seeds/productList';
import { detailsByCategory } from '../seeds/reviewTexts';
import { seededRandom, shuffled } from '../seeds/seededRandom';
import { findSeller } from '../seeds/sellerList';
import type { Feature } from '../server/Feature';

const sellingPoints = [
  ['꼼꼼하게 골랐어요', '만드는 곳까지 직접 찾아가 확인한 상품만 보내 드립니다.'],
  ['군더더기를 뺐어요', '꼭 필요한 것만 남기고 가격의 거품을 걷어 냈습니다.'],
  ['바로 쓸 수 있어요', '받아서 뜯는 순간부터 편하도록 한 번 더 생각했습니다.'],
  ['함께 사면 더 싸요', '팀구매로 모인 만큼 유통 단계를 줄여 가격을 낮췄습니다.'],
  ['끝까지 책임져요', '문제가 있으면 받으신 날부터 7일 안에 교환해 드립니다.'],
];

function renderDescription(product: Product, origin: string) {
  const seller = findSeller(product.sellerId)?.displayName ?? '주미보';
  const pictures = pictureUrlsOf({ ...product, pictureCount: 5 }, origin).map(
    (pictureUrl, index) => (index % 2 ? pictureUrl.replace('/products/', '/reviews/') : pictureUrl),
  );
  const repeatCount = product.description === 'long' ? 6 : 1;
  const chapters = Array.from({ length: repeatCount }, (_, chapter) =>
    shuffled(sellingPoints, `${product._id} ${chapter}`).map(
      ([heading, text], index) => `
        <section${index % 2 ? ' style="background:#fff"' : ''}>
          <small>POINT ${chapter * sellingPoints.length + index + 1}</small><h2>${heading}</h2><p>${text}</p>
          <img src="${pictures[index % pictures.length]}" alt="">
        </section>`,
    ),
  );
  const quotes = shuffled(detailsByCategory[product.largeCategoryId]!, product._id)
    .slice(0, 3)
    .map((text) => `<blockquote>“${text}”</blockquote>`);
  return `<style>
      section, header, footer { padding: 36px 24px; text-align: center; font-family: 'Noto Sans KR', 'Noto Sans CJK KR', sans-serif; color: #2b2d36; word-break: keep-all }
      header { background: #2b2d36; color: #fff } h1 { font-size: 24px; line-height: 1.4; margin: 8px 0 }
      h2 { font-size: 21px; margin: 6px 0 10px } p { font-size: 15px; line-height: 1.7; margin: 0 0 20px; color: #5d5f68 }
      small { color: #e5544b; font-weight: 700; letter-spacing: 1px } img { border-radius: 12px }
      blockquote { margin: 10px 0; padding: 16px; background: #fff; border-radius: 12px; font-size: 15px; line-height: 1.6 }
    </style>
    <header><small>${seller}</small><h1>${product.title}</h1></header>${chapters.flat().join('')}
    <section><h2>먼저 써 본 분들의 이야기</h2>${quotes.join('')}</section>
    <footer><p>주문이 몰리면 출고가 하루 정도 늦어질 수 있습니다.</p></footer>`;
}

/** Test data: a seller's broken and malicious HTML, from which the app has to protect itself. */
const renderBrokenDescription = (origin: string) => `
  <center><h2>직접 깎아 만든 <b>나무 숟가락<table><td><div style="width:900px">
  <img src="${origin}/pictures/products/gone/0.png" alt="사라진 사진"></b>
  <p>옻칠을 세 번 올렸습니다.
  <p><a href="${origin}/web/customer-service">배송 안내 보기</a>
  <div><template shadowrootmode="open"><a href="${origin}/web/customer-service">교환 안내 보기</a></template></div>
  <p id="reached"></p>
  <script>
    const tries = {
      script: () => {},
      storage: () => parent.localStorage.length,
      cookie: () => document.cookie,
      screen: () => parent.document.title,
      window: () => window.open('about:blank').closed,
      address: () => { top.location.href = 'about:blank'; },
    };
    for (const [name, attempt] of Object.entries(tries)) {
      try { attempt(); document.getElementById('reached').textContent += name + ' '; } catch {}
    }
    parent.postMessage({ webView: 'backKey', url: '' }, '*');
  </script>
  <!-- <footer>`;

export const productDescriptionFeature = (): Feature => ({
  fields: {
    Product: {
      detailHTML: (product: Product, _args: unknown, { origin }) => {
        if (product.description === 'pictures') return '';
        return product.description === 'broken'
          ? renderBrokenDescription(origin)
          : renderDescription(product, origin);
      },
      detailImageUris: (product: Product, _args: unknown, { origin }) =>
        product.description === 'pictures'
          ? pictureUrlsOf({ ...product, pictureCount: 5 }, origin)
          : [],
      noticeImageUris: () => [],
      legacyInformationDisclosures: (product: Product) => {
        const seller = findSeller(product.sellerId);
        const madeIn = seededRandom(product._id)() < 0.7 ? '대한민국' : '상품상세참조';
        return [
          ['품명 및 모델명', product.title],
          ['제조국(원산지)', madeIn],
          ['제조연월(선택)', ''],
          ['A/S 책임자', seller?.displayName ?? ''],
          ['A/S 전화번호', seller?.contactNumber ?? ''],
        ].map(([title, contents]) => ({
          title,
          contents,
          isNecessary: !title?.includes('선택'),
          placeholder: '상품상세참조',
        }));
      },
    },
  },
});
