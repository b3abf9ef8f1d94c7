import { withPrivacyText } from '../../src/text/withPrivacyText';
import type { Database } from '../database/createDatabase';
import type { Order } from '../database/OrderRepository';
import { savePhotos } from '../pictures/uploadedPhotos';
import {
  type ApiRequest,
  type Feature,
  HttpError,
  pickFields,
  requireUser,
} from '../server/Feature';
import type { User } from '../server/User';

const maxPhotos = 10;
/** Value in won of a seller's coupon for a review with photos. */
const photoReviewCoupon = 2000;

const isStars = (sent: unknown) => Number.isInteger(sent) && Number(sent) >= 1 && Number(sent) <= 5;

export function writtenReviewFeature(database: Database): Feature {
  const { clock, coupons, orders, products, reviewVotes, reviews } = database;

  /** Keeps only URLs that end with the id of an uploaded photo. */
  const filterOwnPhotos = (sent: unknown): string[] =>
    (Array.isArray(sent) ? sent : []).filter((photoUrl) =>
      database.uploadedPhotos.has(String(photoUrl).split('/web/photos/')[1] ?? ''),
    );

  /** Uses the name of the account, so that users can't write under another name. */
  const getDisplayName = ({ userName }: User, isAnonymous: boolean) =>
    isAnonymous ? withPrivacyText(userName) : userName;

  const countPurchases = (user: User, { itemInfo }: Order) =>
    orders
      .forUser(user)
      .filter(({ payedAt, itemInfo: otherItem }) => payedAt && otherItem.itemId === itemInfo.itemId)
      .length;

  function grantPhotoCoupon(user: User, order: Order) {
    const { isReviewEventSKU, reviewEventCouponValue: value } = order.itemInfo;
    if (!isReviewEventSKU || !value || order.permanentMarks?.reviewEventCouponId) return;
    const { _id } = coupons.grant(user, 30 * 24, {
      couponInfo: {
        couponTitle: '후기 이벤트 쿠폰',
        discountType: 'amount',
        value: Number(value),
        origin: 'reviewEvent',
      },
    });
    order.permanentMarks = { ...order.permanentMarks, reviewEventCouponId: _id };
  }

  return {
    simulations: {
      'answer-review': ({ orderId, text }: { orderId: string; text: string }) => {
        const review = reviews.findByOrder(orderId);
        if (!review) throw new HttpError(404);
        review.reply = text;
      },
    },
    rest: {
      /** Stores when the user was last asked to rate an order. */
      'POST /backend/users/review/review-nudge-modal/log-permanentmark': (request) => {
        const user = requireUser(request);
        const now = clock.now().toISOString();
        const previousMark = user.permanentMarks.reviewNudgeModal as object | undefined;
        const reviewNudgeModal = {
          ...previousMark,
          updatedAt: now,
          [String(request.body.orderId)]: now,
        };
        user.permanentMarks = { ...user.permanentMarks, reviewNudgeModal };
        return {};
      },
      'GET /backend/users/review-num': (request) => {
        const ownReviews = reviews.findByUser(requireUser(request));
        const likes = ownReviews.reduce(
          (sum, { _id }) => sum + reviewVotes.getVotes(_id).like.size,
          0,
        );
        return { status: 200, data: { reviews: ownReviews.length, likes } };
      },
      'POST /backend/items/reviews': (request) => {
        const user = requireUser(request);
        const { orderId, ratingScore, serviceScore, text, isAnonymous } = request.body;
        const order = orders.findForUser(user, orderId);
        const product = products.findById(order?.itemInfo.itemId);
        const isReviewable = order?.status === 'arrived' || order?.status === 'exchanged';
        if (!product || !isReviewable || !isStars(ratingScore)) return { status: 400 };
        const variant = product.variants.find(({ _id }) => _id === order.selectedOption?._id);
        const review = reviews.add(product, {
          orderId,
          stars: ratingScore,
          serviceStars: isStars(serviceScore) ? serviceScore : 0,
          writer: {
            _id: user._id,
            name: getDisplayName(user, Boolean(isAnonymous)),
            imageUri: (user.userImageUri as string) || null,
          },
          isAnonymous: Boolean(isAnonymous),
          isExperience: Boolean(order.itemInfo.characteristicItem?.isReviewExperienceItem),
          text: String(text ?? ''),
          photos: filterOwnPhotos(request.body.reviewImageUris),
          option: variant?.name ?? '',
          nthPurchase: countPurchases(user, order),
          body: user.bodySizeInfo as object,
        });
        orders.changeStatus(order, 'reviewed');
        return { status: 200, data: review._id };
      },
      /** Updates a review. Removes photos that the request doesn't contain. */
      'PUT /backend/items/reviews': async (request) => {
        const user = requireUser(request);
        const review = reviews.findById(request.body.reviewId);
        const order = orders.findForUser(user, review?.orderId);
        if (!review || !order) return { status: 400 };
        const oldPhotos = filterOwnPhotos(JSON.parse(request.body.reviewImageUris || '[]'));
        const photos = [
          ...oldPhotos,
          ...(await savePhotos(database, request.body.image, request.origin)),
        ];
        if (photos.length > maxPhotos) return { status: 400 };
        const { text, isAnonymous } = pickFields(request.body, ['text', 'isAnonymous']);
        const [stars, serviceStars] = [request.body.ratingScore, request.body.serviceScore].map(
          Number,
        );
        Object.assign(review, {
          photos,
          updatedAt: clock.now().toISOString(),
          ...(isStars(stars) && { stars }),
          ...(isStars(serviceStars) && { serviceStars }),
          ...(text !== undefined && { text }),
          ...(isAnonymous !== undefined && {
            isAnonymous: isAnonymous === 'true',
            writer: { ...review.writer, name: getDisplayName(user, isAnonymous === 'true') },
          }),
        });
        if (photos.length) grantPhotoCoupon(user, order);
        return { status: 200, data: { reviewImageUris: photos } };
      },
      'DELETE /backend/items/reviews': (request: ApiRequest) => {
        const review = reviews.findById(request.body.reviewId);
        if (!review) return { status: 2002 };
        const order = orders.findForUser(requireUser(request), review.orderId);
        if (!order) return { status: 400 };
        reviews.remove(products.findById(review.itemId)!, review);
        if (order.status === 'reviewed') orders.changeStatus(order, 'arrived');
        return { status: 2000 };
      },
      'POST /backend/users/coupons/photoreview-coupon-by-seller': (request) => {
        const user = requireUser(request);
        const { orderId, couponValue } = request.body;
        const order = orders.findForUser(user, orderId);
        const isCouponDue =
          order?.status === 'reviewed' && !order.permanentMarks?.photoReviewCouponId;
        if (!isCouponDue || Number(couponValue) !== photoReviewCoupon) return { status: 2001 };
        const coupon = coupons.grant(user, 30 * 24, {
          couponInfo: {
            couponTitle: '사진 후기 쿠폰',
            discountType: 'amount',
            value: photoReviewCoupon,
            origin: 'seller',
          },
          condition: { type: 'bySeller', sellerId: order.itemInfo.sellerId },
        });
        order.permanentMarks = { ...order.permanentMarks, photoReviewCouponId: coupon._id };
        return { status: 2000, data: coupon };
      },
    },
  };
}
