/*
 * Defines the deals that run, decides which one a product takes part in, and serves them by
 * GraphQL and REST. A product has at most one deal: currentDeal picks it, and productsIn, dealOf
 * and the resolvers build on that choice. The list of deals is fixed, while the end time comes
 * from the clock and is the end of the current day. The dealV2 field leaves out time deals, which
 * the older deal field still returns.
 */
import type { Books } from './books/createBooks';
import { endOfDay } from './seeds/koreanDays';
import type { Product } from './seeds/Product';
import { idOf, sellers } from './seeds/sellerList';
import type { Feature } from './server/Backend';

export interface Deal {
  /** Products of specialProducts.ts ask for a deal by this name. */
  name: string;
  /** The older name of its kind, and the newer one. */
  type: string;
  /**
   * Selects deals in dealsV2, whereas dealOf compares the wanted kind with type.
   */
  dealType: string;
  title: string;
  subtitle: string;
  /** Of the stored pictures (pictures.ts). */
  picture: string;
  /** What the buyer saves of the ordinary team price. */
  discount: number;
  tag: { label: string; backgroundColor: string; fontColor: string };
  colour: string;
  /**
   * Asked only for products that don't name a deal themselves, see currentDeal.
   */
  includes: (product: Product) => boolean;
}

function brand(name: string, sellerName: string, colour: string): Deal {
  // The name must match a seller's displayName exactly. Otherwise reading the seller's id throws
  // as soon as this module loads.
  const seller = sellers.find(({ displayName }) => displayName === sellerName)!;
  return {
    name,
    type: 'newBrandDeal',
    dealType: 'BRAND_DEAL',
    title: sellerName,
    subtitle: '오늘의 브랜드딜',
    picture: `sellers/${seller._id}.png`,
    discount: 0.15,
    tag: { label: '브랜드딜', backgroundColor: '#5D5F68', fontColor: '#FFFFFF' },
    colour,
    includes: ({ sellerId }) => sellerId === seller._id,
  };
}

const event = (name: string, title: string, colour: string, categories: number[]): Deal => ({
  name,
  type: 'mainBanner',
  dealType: 'MAIN_BANNER_DEAL',
  title,
  subtitle: '기획전 특가',
  picture: `shop/${name}.png`,
  discount: 0.1,
  tag: { label: '기획전', backgroundColor: '#5D5F68', fontColor: '#FFFFFF' },
  colour,
  // Of the products in these categories, takes those with itemIndex 1, 6, 11 and so on. The others
  // stay free for the time deal.
  includes: ({ largeCategoryId, itemIndex }) =>
    categories.includes(largeCategoryId) && itemIndex % 5 === 1,
});

/** What runs today. A product takes part in the first that includes it. */
export const deals: Deal[] = [
  brand('brand-farm', '들찬농장', '#4F7A3A'),
  brand('brand-beauty', '루엘린', '#B4637A'),
  brand('brand-cotton', '코튼마루', '#5B6C8F'),
  brand('brand-pets', '멍냥마루', '#A8703C'),
  brand('brand-electric', '홈일렉온', '#3E6E86'),
  brand('brand-bed', '달빛침구', '#6A5B95'),
  event('groceries', '주말 장보기', '#C4622D', [3]),
  event('living', '포근한 집 만들기', '#4B7B63', [5, 9]),
  event('beauty', '환절기 피부 관리', '#B05572', [1]),
  event('appliances', '혼자 살기 가전', '#3F6699', [8]),
  {
    name: 'time',
    type: 'timeDeal',
    dealType: 'TIME_DEAL',
    title: '타임특가',
    subtitle: '오늘 밤까지만 이 가격',
    picture: 'shop/groceries.png',
    discount: 0.2,
    tag: { label: '타임특가', backgroundColor: '#EB4F47', fontColor: '#FFF1F0' },
    colour: '#EB4F47',
    // Matches itemIndex 3, 10, 17 and so on. This entry must stay last, because the first match
    // wins: itemIndex 31 in category 3 also fits the groceries event, so it doesn't get the time
    // deal.
    includes: ({ itemIndex }) => itemIndex % 7 === 3,
  },
];

/**
 * A deal that the product names wins over the rules, even if includes would reject the product. A
 * name that no deal has leaves the product without a deal.
 */
const currentDeal = (product: Product) =>
  deals.find((deal) =>
    product.deal === undefined ? deal.includes(product) : product.deal === deal.name,
  );

/**
 * Compares by reference, so the deal must be an entry of deals and not a copy.
 */
export const productsIn = ({ products }: Books, deal: Deal) =>
  products.all.filter((product) => currentDeal(product) === deal);

export interface DealChoice {
  dealType?: string | null;
  useFallback?: boolean | null;
}

/** The deal of the wanted type, or with `useFallback` whatever runs; without a choice what runs. */
export function dealOf(product: Product, { dealType, useFallback }: DealChoice = {}) {
  const deal = currentDeal(product);
  // Without a dealType, only an explicit false for useFallback hides the deal. For a product in a
  // brand deal, the dealType 'timeDeal' gives undefined, but together with useFallback it gives
  // the brand deal.
  const isWanted = dealType ? deal?.type === dealType : useFallback !== false;
  return isWanted || useFallback ? deal : undefined;
}

/** Time deals still come in the older form alone. */
export const isNewerDeal = (deal?: Deal) => deal !== undefined && deal.type !== 'timeDeal';

const timerBannerInfo = ({ title, subtitle, colour }: Deal) => ({
  mainTitle: title,
  subTitle: subtitle,
  mainColor: colour,
  subColor: '#FFF6E5',
  titleColor: '#2B2D36',
  discountPriceColor: colour,
  timerBackgroundColor: colour,
  timerFontColor: '#FFFFFF',
});

export function dealFeature(books: Books): Feature {
  // A function, because the clock has to be read for each response. A fixed value would be
  // outdated on the next day.
  const ends = () => endOfDay(books.clock.now()).toISOString();
  /** The same for everybody who shows it: the application keeps one record. */
  const newerDeal = (deal: Deal, origin: string) => {
    // The lowest team price among all variants of the deal's products, before the discount. The
    // record shows it as the individual price and the discounted value as the team price. With
    // 12,900 won and a discount of 0.15, that is 10,965, which dealPrice rounds down to 10,900.
    const cheapest = Math.min(
      ...productsIn(books, deal).flatMap(({ variants }) =>
        variants.map((each) => each.teamPurchasePrice),
      ),
    );
    return {
      _id: idOf(`deal ${deal.name}`),
      dealType: deal.dealType,
      title: deal.title,
      imageUrl: `${origin}/pictures/${deal.picture}`,
      displayDateTime: { endDateTime: ends() },
      priceInfo: { teamPrice: dealPrice(deal, cheapest), individualPrice: cheapest },
      timerBannerInfo: timerBannerInfo(deal),
    };
  };

  return {
    queries: {
      dealsV2: ({ dealType }: { dealType: string }, { origin }) =>
        deals.filter((deal) => deal.dealType === dealType).map((deal) => newerDeal(deal, origin)),
    },
    fields: {
      Product: {
        // Includes time deals, unlike dealV2, and respects the caller's choice of deal type.
        deal: (product: Product, choice: DealChoice) => {
          const deal = dealOf(product, choice);
          return (
            deal && {
              type: deal.type,
              commissionRate: 0.1,
              displayEndDate: ends(),
              tagInfo: deal.tag,
              timerBannerInfo: timerBannerInfo(deal),
            }
          );
        },
        dealV2: (product: Product, { isCPMItem }: { isCPMItem?: boolean }, { origin }) => {
          const deal = dealOf(product);
          return deal && isNewerDeal(deal) && !isCPMItem ? newerDeal(deal, origin) : null;
        },
        // A time deal or no deal gives null, unless isCPMItem is set. That flag also decides roas,
        // so a CPM item in a brand deal gets 500 and not 300.
        settlementPolicy: (product: Product, { isCPMItem }: { isCPMItem?: boolean }) =>
          isNewerDeal(dealOf(product)) || isCPMItem
            ? { supportAmount: null, roas: isCPMItem ? 500 : 300, commissionPercent: 10 }
            : null,
      },
    },
    rest: {
      // The same deals for screens that do not ask for them by GraphQL yet.
      'GET /backend/sellers/brand/brand-deal': ({ origin }) => ({
        status: 200,
        data: deals
          .filter(({ type }) => type === 'newBrandDeal')
          .map((deal) => newerDeal(deal, origin))
          .map(({ _id, title, imageUrl }) => ({ _id, brandName: title, brandImageUri: imageUrl })),
      }),
      'GET /grovio-backend/games/ad-deal-info-by-type': ({ origin, query }) => ({
        status: 200,
        data:
          query.adType === 'mainBannerAdData'
            ? deals
                .filter(({ type }) => type === 'mainBanner')
                .map((deal) => newerDeal(deal, origin))
                .map(({ _id, imageUrl }) => ({ _id, bannerImageUri: imageUrl }))
            : [],
      }),
    },
  };
}

/** Whole hundreds of won, and never less than the 100 won that nothing falls below. */
export const dealPrice = (deal: Deal, teamPrice: number) =>
  Math.max(100, Math.floor((teamPrice * (1 - deal.discount)) / 100) * 100);
