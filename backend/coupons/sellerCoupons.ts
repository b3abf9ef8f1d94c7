import { variantGroupOf } from '../catalog/variantGroups';
import type { Database } from '../database/createDatabase';
import { findMatchingDeal } from '../deals/deals';
import type { Product } from '../seeds/Product';
import { pictureUrlsOf } from '../seeds/productList';
import { stableId } from '../seeds/stableId';
import { type ApiRequest, type Feature, requireUser } from '../server/Feature';
import type { User } from '../server/User';

const day = 24 * 60 * 60 * 1000;
const pageSize = 20;
const offerDays = 10;

interface Offer {
  kind: 'itemCoupon' | 'followCoupon' | 'multiPurchase' | 'fixedRateCoupon';
  title: string;
  discountType: 'amount' | 'percentage';
  value: number;
  minOrderPrice?: number;
  maxDiscountAmount?: number;
  userDownloadCap?: number;
  includes: (product: Product) => boolean;
}

const offers: Offer[] = [
  {
    kind: 'itemCoupon',
    title: '판매자 할인쿠폰',
    discountType: 'amount',
    value: 1000,
    minOrderPrice: 5000,
    userDownloadCap: 2,
    includes: ({ itemIndex }) => itemIndex % 4 === 0,
  },
  {
    kind: 'followCoupon',
    title: '팔로우 할인쿠폰',
    discountType: 'amount',
    value: 500,
    userDownloadCap: 1,
    includes: ({ itemIndex }) => itemIndex % 8 === 0,
  },
  {
    kind: 'multiPurchase',
    title: '2개 구매 할인쿠폰',
    discountType: 'amount',
    value: 2000,
    userDownloadCap: 1,
    includes: ({ itemIndex }) => itemIndex % 12 === 0,
  },
  {
    kind: 'fixedRateCoupon',
    title: '딜 추가 할인쿠폰',
    discountType: 'percentage',
    value: 0.05,
    maxDiscountAmount: 2000,
    userDownloadCap: 1,
    includes: ({ deal, itemIndex }) => deal === 'time' || itemIndex % 3 === 0,
  },
];

const findOffers = (product: Product) =>
  offers.filter(
    (offer) =>
      (offer.kind === 'fixedRateCoupon') === (findMatchingDeal(product) !== undefined) &&
      offer.includes(product),
  );

export const hasCoupons = (product: Product) =>
  product.sellerId !== undefined && findOffers(product).length > 0;

/** Fixed-rate coupons stay valid until the offer ends, as the app promises. */
const getValidHours = ({ kind }: Offer) => (kind === 'fixedRateCoupon' ? offerDays * 24 : 24);

const getOfferId = (product: Product, { kind }: Offer) => stableId(`coupon ${product._id} ${kind}`);

export function sellerCouponFeature({ clock, coupons, products }: Database): Feature {
  const findClaimed = (user: User, sellerMarketingId: string) =>
    coupons
      .forUser(user)
      .filter(({ couponInfo }) => couponInfo.sellerMarketingId === sellerMarketingId);

  const toOfferRecord = (product: Product, offer: Offer) => ({
    _id: getOfferId(product, offer),
    itemId: product._id,
    sellerId: product.sellerId,
    type: offer.kind,
    condition: { type: offer.kind },
    couponInfo: {
      couponTitle: offer.title,
      discountType: offer.discountType,
      value: offer.value,
      minOrderPrice: offer.minOrderPrice,
      maxDiscountAmount: offer.maxDiscountAmount,
      userDownloadCap: offer.userDownloadCap,
      expirationPeriod: getValidHours(offer),
      totalIssuingCoupon: 300,
      onGoing: true,
      startAt: new Date(clock.now().getTime() - 3 * day).toISOString(),
      endAt: new Date(clock.now().getTime() + offerDays * day).toISOString(),
    },
  });

  const getOffers = (itemId: unknown) => {
    const product = products.findById(itemId);
    const all = product && hasCoupons(product) ? findOffers(product) : [];
    return { status: 200, data: all.map((offer) => toOfferRecord(product!, offer)) };
  };

  const getListItems = ({ user, origin }: ApiRequest, isIncluded: (product: Product) => boolean) =>
    products
      .getListed()
      .filter((product) => isIncluded(product) && hasCoupons(product) && !findMatchingDeal(product))
      .map((product) => {
        const { _id, couponInfo } = toOfferRecord(product, findOffers(product)[0]!);
        const { minTeamPurchasePrice, minIndividualPurchasePrice } = variantGroupOf(product);
        return {
          _id,
          sellerMarketingId: _id,
          itemId: product._id,
          itemTitle: product.title,
          mainImageUris: pictureUrlsOf(product, origin),
          teamPurchasePrice: minTeamPurchasePrice,
          individualPurchasePrice: minIndividualPurchasePrice,
          discountRate: Math.floor((couponInfo.value / minTeamPurchasePrice) * 100),
          couponInfo,
          downloadedCouponsNum: (product.itemIndex % 250) + coupons.countClaims(_id),
          isReceived: user ? findClaimed(user, _id).length > 0 : false,
        };
      });

  return {
    rest: {
      'GET /backend/items/seller-marketing/coupon-marketing/infoV2': ({ query }) =>
        getOffers(query.itemId),
      'GET /backend/items/seller-marketing/coupon-marketing/deal-coupons': ({ query }) =>
        getOffers(query.itemId),
      'GET /backend/users/seller-item-coupon': (request) => ({
        status: 200,
        data: coupons
          .forUser(requireUser(request))
          .filter(({ condition }) => condition?.itemId === request.query.itemId),
      }),
      'POST /backend/users/coupons/item-coupon': (request) => {
        const user = requireUser(request);
        const { itemId, sellerMarketingId } = request.body;
        const product = products.findById(itemId);
        const offer =
          product &&
          findOffers(product).find((each) => getOfferId(product, each) === sellerMarketingId);
        const claimCount = offer && findClaimed(user, sellerMarketingId).length;
        if (!offer || user.needsLogin || claimCount === (offer.userDownloadCap ?? 1))
          return { status: 400 };
        const { couponTitle, discountType, value, minOrderPrice, maxDiscountAmount } =
          toOfferRecord(product, offer).couponInfo;
        const coupon = coupons.grant(user, getValidHours(offer), {
          couponInfo: {
            couponTitle,
            discountType,
            value,
            minOrderPrice,
            maxDiscountAmount,
            origin: 'seller',
            sellerMarketingId,
          },
          condition: {
            type: 'bySeller',
            itemId,
            ...(offer.kind === 'multiPurchase' && { subType: offer.kind }),
          },
        });
        return { status: 200, data: coupon };
      },
      'GET /backend/items/coupon-marketing/itemInfoListV2': (request) => {
        const start = Number(request.query.loadedItemsNum ?? 0);
        const all = getListItems(request, ({ itemIndex }) => itemIndex % 12 !== 0);
        return { status: 200, data: all.slice(start, start + pageSize) };
      },
      'GET /backend/items/coupon-marketing/highDiscountRateCouponItemsV2': (request) => ({
        status: 200,
        data: getListItems(request, ({ itemIndex }) => itemIndex % 12 === 0)
          .sort((a, b) => b.discountRate - a.discountRate)
          .slice(0, 12),
      }),
    },
  };
}
