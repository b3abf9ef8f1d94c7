import type { Database } from '../database/createDatabase';
import type { Product } from '../seeds/Product';
import { fixtureProducts, pictureUrlsOf } from '../seeds/productList';
import { type Feature, requireUser } from '../server/Feature';
import { currentVariantGroupOf } from './variantGroups';

export const homeHeaderFeature = ({ clock, products, visits }: Database): Feature => ({
  rest: {
    'GET /backend/users/image-short-banners': ({ origin }) => {
      const banner = (name: string) => `${origin}/pictures/shop/${name}.png`;
      return {
        status: 200,
        data: [
          {
            _id: 'short-1',
            title: '포근한 집',
            banner: banner('shortLiving'),
            screen: 'CertainItemScreen',
            screenName: 'cozyHome',
          },
          {
            _id: 'short-2',
            title: '타임특가',
            banner: banner('shortGroceries'),
            itemId: fixtureProducts.countdownDeal._id,
          },
          {
            _id: 'short-3',
            title: '상품 검색하기',
            banner: banner('shortAppliances'),
            screen: 'SearchScreen',
          },
        ],
      };
    },
    // After an empty response, the app requests an ad from the ad server instead.
    'GET /backend/assistant/bottomsheet': () => ({}),
    'GET /backend/users/quicklink-notification-info': () => ({ status: 200, data: [] }),

    'GET /backend/pricelab/alternative-items': (request) => {
      const product = visits.forUser(requireUser(request))[0]?.product;
      const priceOf = (each: Product) =>
        currentVariantGroupOf(each, clock.now()).minTeamPurchasePrice;
      const cheapest = products
        .getOnSale()
        .filter((each) => each.mediumCategoryId === product?.mediumCategoryId)
        .sort((a, b) => priceOf(a) - priceOf(b))[0];
      if (!product || !cheapest || priceOf(cheapest) >= priceOf(product)) return { status: 204 };
      return {
        status: 200,
        data: {
          title: '보신 상품보다 저렴해요',
          itemName: product.title,
          itemImageUri: pictureUrlsOf(product, request.origin)[0],
          discountRate: Math.floor((1 - priceOf(cheapest) / priceOf(product)) * 100),
        },
      };
    },
    'POST /backend/pricelab/alternative-items': () => ({}),
  },
});
