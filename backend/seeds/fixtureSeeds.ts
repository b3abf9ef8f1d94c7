import type { Product } from './Product';
import { stableId } from './stableId';

export interface ProductSeed extends Partial<Product> {
  title: string;
  mediumCategoryId: number;
  picture: string;
  price: number;
  /** A key of `optionTemplates`. */
  offer?: string;
  /** Whether other shops sell the product too. */
  isCompared?: boolean;
}

const createHarvest = (title: string, picture: string): ProductSeed => ({
  title: `농장 수확 ${title}`,
  mediumCategoryId: 402,
  picture: `basket:${picture}`,
  price: 7900,
  isGrovioItem: true,
  purchaseLimits: 1,
});

/** Products for special cases. Tests find them on the screen by their unique titles. */
export const fixtureSeeds = {
  countdownDeal: {
    title: '프리미엄 한줌견과 100봉 오늘특가',
    mediumCategoryId: 409,
    picture: 'box:peanuts',
    price: 29900,
    deal: 'time',
  },
  brandDeal: {
    title: '들찬농장 왕망고 특대 5kg 한정수확',
    mediumCategoryId: 401,
    picture: 'crate:mango',
    price: 39900,
    sellerId: stableId('seller 들찬농장'),
    deal: 'brand-farm',
  },
  couponAndDeal: {
    title: '순면 호텔수건 20장 추가할인',
    mediumCategoryId: 604,
    picture: 'towels',
    price: 32900,
    deal: 'time',
  },
  fastArrival: {
    title: '무라벨 생수 2L 12병 바로도착',
    mediumCategoryId: 410,
    picture: 'multi:droplet',
    price: 10900,
    isBaroArrive: true,
  },
  shipsToday: {
    title: '아기 물티슈 캡형 20팩 오늘출발',
    mediumCategoryId: 301,
    picture: 'wetwipes',
    price: 17900,
    isTodayDeparture: true,
  },
  soldOut: {
    title: '수제 딸기 모찌 24개입',
    mediumCategoryId: 409,
    picture: 'box:strawberry',
    price: 19900,
    soldOut: true,
  },
  ageLimited: {
    title: '논알콜 맥주 330ml 24캔',
    mediumCategoryId: 410,
    picture: 'beer-mug',
    price: 21900,
    ageLimited: true,
  },
  withoutReviews: {
    title: '수제 곶감 오란다 1kg 신규입점',
    mediumCategoryId: 409,
    picture: 'box:custard',
    price: 15900,
    reviewCount: 0,
    questionCount: 0,
  },
  withoutSeller: {
    title: '책상용 미니 화이트보드',
    mediumCategoryId: 306,
    picture: 'framed-picture',
    price: 8900,
    sellerId: undefined,
  },
  longTitle: {
    title:
      '사계절 내내 쓰는 초극세사 알러지케어 항균 먼지없는 세탁기 사용 가능한 호텔식 폭신폭신 대형 특대형 킹사이즈 양면 차렵이불 베개커버 2장 매트리스커버 풀세트',
    mediumCategoryId: 1001,
    picture: 'blanket',
    price: 59900,
  },
  twentyPictures: {
    title: '원목 장난감 수납장 9칸',
    mediumCategoryId: 304,
    picture: 'drawers',
    price: 69900,
    pictureCount: 20,
  },
  longDescription: {
    title: '안마의자 커버 사계절 방수',
    mediumCategoryId: 704,
    picture: 'sofa',
    price: 45900,
    description: 'long',
  },
  brokenDescription: {
    title: '수공예 나무 숟가락 세트',
    mediumCategoryId: 501,
    picture: 'spoon',
    price: 12900,
    description: 'broken',
  },
  for100Won: {
    title: '첫구매 100원 마스크 스트랩',
    mediumCategoryId: 607,
    picture: 'link',
    price: 100,
    offer: '단품',
  },
  for101Won: {
    title: '첫구매 101원 먼지 롤러',
    mediumCategoryId: 603,
    picture: 'roll-of-paper',
    price: 101,
    offer: '단품',
  },
  skuWithTwoOptions: {
    title: '커플 수면바지 극세사',
    mediumCategoryId: 28,
    picture: 'jeans',
    price: 15900,
    offer: '색상+사이즈',
    isCompared: true,
  },
  skuWithoutOptions: {
    title: '무소음 탁상시계 미니',
    mediumCategoryId: 1006,
    picture: 'alarm-clock',
    price: 12900,
    offer: '단품',
    isCompared: true,
  },
  linkOnly: {
    title: '비밀 간식 상자 랜덤 30종',
    mediumCategoryId: 409,
    picture: 'wrapped-gift',
    price: 9900,
    isViralItem: true,
  },
  farmHarvest: createHarvest('햇감자 3kg', 'potato'),
  paidShipping: {
    title: '통나무 화분대 원목 대형',
    mediumCategoryId: 1007,
    picture: 'wood',
    price: 24900,
    shippingFee: 5000,
  },
  manyQuestions: {
    title: '초보용 미니 재봉틀 세트',
    mediumCategoryId: 306,
    picture: 'thread',
    price: 89900,
    questionCount: 51,
  },
} satisfies Record<string, ProductSeed>;

/** Comes last, so that `itemIndex` of the other products stays the same. */
export const appendedProductSeeds = [
  createHarvest('방울토마토 2kg', 'tomato'),
  createHarvest('흙당근 3kg', 'carrot'),
  createHarvest('햇양파 3kg', 'onion'),
  {
    title: '산지직송 햇사과 10kg 서른 명이 함께',
    mediumCategoryId: 401,
    picture: 'crate:red-apple',
    price: 29900,
    offer: '단품',
    teamDealThreshold: 30,
    reviewCount: 40,
  } satisfies ProductSeed,
];
