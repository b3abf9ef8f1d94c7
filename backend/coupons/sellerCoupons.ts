import type { Database } from '../books/createDatabase';
import { variantGroupOf } from '../catalogue/variantGroups';
import { dealOf } from '../deals/deals';
import type { Product } from '../seeds/Product';
import { picturesOf } from '../seeds/productList';
import { stableId } from '../seeds/sellerList';
import { type Call, type Feature, requireUser } from '../server/Backend';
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

/** Not every product has coupons, and some have several. Products in a deal have the last kind alone. */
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

const offersFor = (product: Product) =>
  offers.filter(
    (offer) =>
      (offer.kind === 'fixedRateCoupon') === (dealOf(product) !== undefined) &&
      offer.includes(product),
  );

export const hasCoupons = (product: Product) =>
  product.sellerId !== undefined && offersFor(product).length > 0;

/** Its card names the day on which the offer ends; the others are told to last a day. */
const hoursOf = ({ kind }: Offer) => (kind === 'fixedRateCoupon' ? offerDays * 24 : 24);

const offerId = (product: Product, { kind }: Offer) => stableId(`coupon ${product._id} ${kind}`);

/** What sellers give off their products to whoever claims it. */
export function sellerCoupons({ clock, coupons, products }: Database): Feature {
  const claimed = (user: User, sellerMarketingId: string) =>
    coupons.of(user).filter(({ couponInfo }) => couponInfo.sellerMarketingId === sellerMarketingId);

  const record = (product: Product, offer: Offer) => ({
    _id: offerId(product, offer),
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
      expirationPeriod: hoursOf(offer),
      totalIssuingCoupon: 300,
      onGoing: true,
      startAt: new Date(clock.now().getTime() - 3 * day).toISOString(),
      endAt: new Date(clock.now().getTime() + offerDays * day).toISOString(),
    },
  });

  const offersOf = (itemId: unknown) => {
    const product = products.with(itemId);
    const all = product && hasCoupons(product) ? offersFor(product) : [];
    return { status: 200, data: all.map((offer) => record(product!, offer)) };
  };

  /** The coupon lists show one offer a product. */
  const listed = ({ user, origin }: Call, wanted: (product: Product) => boolean) =>
    products
      .offered()
      .filter((product) => wanted(product) && hasCoupons(product) && !dealOf(product))
      .map((product) => {
        const { _id, couponInfo } = record(product, offersFor(product)[0]!);
        const { minTeamPurchasePrice, minIndividualPurchasePrice } = variantGroupOf(product);
        return {
          _id,
          sellerMarketingId: _id,
          itemId: product._id,
          itemTitle: product.title,
          mainImageUris: picturesOf(product, origin),
          teamPurchasePrice: minTeamPurchasePrice,
          individualPurchasePrice: minIndividualPurchasePrice,
          discountRate: Math.floor((couponInfo.value / minTeamPurchasePrice) * 100),
          couponInfo,
          downloadedCouponsNum: (product.itemIndex % 250) + coupons.claimsOf(_id),
          isReceived: user ? claimed(user, _id).length > 0 : false,
        };
      });

  return {
    rest: {
      'GET /backend/items/seller-marketing/coupon-marketing/infoV2': ({ query }) =>
        offersOf(query.itemId),
      'GET /backend/items/seller-marketing/coupon-marketing/deal-coupons': ({ query }) =>
        offersOf(query.itemId),
      'GET /backend/users/seller-item-coupon': (call) => ({
        status: 200,
        data: coupons
          .of(requireUser(call))
          .filter(({ condition }) => condition?.itemId === call.query.itemId),
      }),
      'POST /backend/users/coupons/item-coupon': (call) => {
        const user = requireUser(call);
        const { itemId, sellerMarketingId } = call.body;
        const product = products.with(itemId);
        const offer =
          product &&
          offersFor(product).find((each) => offerId(product, each) === sellerMarketingId);
        const isMine = offer && claimed(user, sellerMarketingId).length;
        if (!offer || user.needsLogin || isMine === (offer.userDownloadCap ?? 1))
          return { status: 400 };
        const { couponTitle, discountType, value, minOrderPrice, maxDiscountAmount } = record(
          product,
          offer,
        ).couponInfo;
        const coupon = coupons.give(user, hoursOf(offer), {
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
      'GET /backend/items/coupon-marketing/itemInfoListV2': (call) => {
        const start = Number(call.query.loadedItemsNum ?? 0);
        const all = listed(call, ({ itemIndex }) => itemIndex % 12 !== 0);
        return { status: 200, data: all.slice(start, start + pageSize) };
      },
      'GET /backend/items/coupon-marketing/highDiscountRateCouponItemsV2': (call) => ({
        status: 200,
        data: listed(call, ({ itemIndex }) => itemIndex % 12 === 0)
          .sort((a, b) => b.discountRate - a.discountRate)
          .slice(0, 12),
      }),
    },
  };
}
