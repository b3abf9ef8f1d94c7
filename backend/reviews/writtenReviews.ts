import { withPrivacyText } from '../../src/text/withPrivacyText';
import type { Database } from '../books/createDatabase';
import type { Order } from '../books/OrderRepository';
import { savePhotos } from '../pictures/uploadedPhotos';
import { type Call, type Feature, HttpError, pickFields, requireUser } from '../server/Backend';
import type { User } from '../server/User';

const maxPhotos = 10;
/** What a seller gives who thanks for photos, in won. */
const photoReviewCoupon = 2000;

const isStars = (sent: unknown) => Number.isInteger(sent) && Number(sent) >= 1 && Number(sent) <= 5;

/** Everybody writes one review of each order that has arrived, and can take it back. */
export function writtenReviews(books: Database): Feature {
  const { clock, coupons, orders, products, reviewVotes, reviews } = books;

  /** The addresses among these that we gave out ourselves. */
  const storedPhotos = (sent: unknown): string[] =>
    (Array.isArray(sent) ? sent : []).filter((address) =>
      books.uploadedPhotos.has(String(address).split('/web/photos/')[1] ?? ''),
    );

  /** Nobody writes in another's name. */
  const shownName = ({ userName }: User, isAnonymous: boolean) =>
    isAnonymous ? withPrivacyText(userName) : userName;

  const timesBought = (user: User, { itemInfo }: Order) =>
    orders
      .of(user)
      .filter(({ payedAt, itemInfo: other }) => payedAt && other.itemId === itemInfo.itemId).length;

  /** Promised with the product, and given once for an order. */
  function thankForPhotos(user: User, order: Order) {
    const { isReviewEventSKU, reviewEventCouponValue: value } = order.itemInfo;
    if (!isReviewEventSKU || !value || order.permanentMarks?.reviewEventCouponId) return;
    const { _id } = coupons.give(user, 30 * 24, {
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
    acts: {
      /** Its seller answers a review. */
      'answer-review': ({ orderId, text }: { orderId: string; text: string }) => {
        const review = reviews.ofOrder(orderId);
        if (!review) throw new HttpError(404);
        review.reply = text;
      },
    },
    rest: {
      /** When the user was last asked for stars, and about which order. */
      'POST /backend/users/review/review-nudge-modal/log-permanentmark': (call) => {
        const user = requireUser(call);
        const now = clock.now().toISOString();
        const before = user.permanentMarks.reviewNudgeModal as object | undefined;
        const reviewNudgeModal = { ...before, updatedAt: now, [String(call.body.orderId)]: now };
        user.permanentMarks = { ...user.permanentMarks, reviewNudgeModal };
        return {};
      },
      'GET /backend/users/review-num': (call) => {
        const mine = reviews.by(requireUser(call));
        const likes = mine.reduce((sum, { _id }) => sum + reviewVotes.on(_id).like.size, 0);
        return { status: 200, data: { reviews: mine.length, likes } };
      },
      'POST /backend/items/reviews': (call) => {
        const user = requireUser(call);
        const { orderId, ratingScore, serviceScore, text, isAnonymous } = call.body;
        const order = orders.mine(user, orderId);
        const product = products.with(order?.itemInfo.itemId);
        const isOpen = order?.status === 'arrived' || order?.status === 'exchanged';
        if (!product || !isOpen || !isStars(ratingScore)) return { status: 400 };
        const chosen = product.variants.find(({ _id }) => _id === order.selectedOption?._id);
        const review = reviews.add(product, {
          orderId,
          stars: ratingScore,
          serviceStars: isStars(serviceScore) ? serviceScore : 0,
          writer: {
            _id: user._id,
            name: shownName(user, Boolean(isAnonymous)),
            imageUri: (user.userImageUri as string) || null,
          },
          isAnonymous: Boolean(isAnonymous),
          isExperience: Boolean(order.itemInfo.characteristicItem?.isReviewExperienceItem),
          text: String(text ?? ''),
          photos: storedPhotos(call.body.reviewImageUris),
          option: chosen?.name ?? '',
          nthPurchase: timesBought(user, order),
          body: user.bodySizeInfo as object,
        });
        orders.move(order, 'reviewed');
        return { status: 200, data: review._id };
      },
      /** Brings the photos, which replace those that were sent before, and what was changed meanwhile. */
      'PUT /backend/items/reviews': async (call) => {
        const user = requireUser(call);
        const review = reviews.with(call.body.reviewId);
        const order = orders.mine(user, review?.orderId);
        if (!review || !order) return { status: 400 };
        const stored = storedPhotos(JSON.parse(call.body.reviewImageUris || '[]'));
        const photos = [...stored, ...(await savePhotos(books, call.body.image, call.origin))];
        if (photos.length > maxPhotos) return { status: 400 };
        const { text, isAnonymous } = pickFields(call.body, ['text', 'isAnonymous']);
        const [stars, serviceStars] = [call.body.ratingScore, call.body.serviceScore].map(Number);
        Object.assign(review, {
          photos,
          updatedAt: clock.now().toISOString(),
          ...(isStars(stars) && { stars }),
          ...(isStars(serviceStars) && { serviceStars }),
          ...(text !== undefined && { text }),
          ...(isAnonymous !== undefined && {
            isAnonymous: isAnonymous === 'true',
            writer: { ...review.writer, name: shownName(user, isAnonymous === 'true') },
          }),
        });
        if (photos.length) thankForPhotos(user, order);
        return { status: 200, data: { reviewImageUris: photos } };
      },
      'DELETE /backend/items/reviews': (call: Call) => {
        const review = reviews.with(call.body.reviewId);
        if (!review) return { status: 2002 };
        const order = orders.mine(requireUser(call), review.orderId);
        if (!order) return { status: 400 };
        reviews.remove(products.with(review.itemId)!, review);
        if (order.status === 'reviewed') orders.move(order, 'arrived');
        return { status: 2000 };
      },
      'POST /backend/users/coupons/photoreview-coupon-by-seller': (call) => {
        const user = requireUser(call);
        const { orderId, couponValue } = call.body;
        const order = orders.mine(user, orderId);
        const isDue = order?.status === 'reviewed' && !order.permanentMarks?.photoReviewCouponId;
        if (!isDue || Number(couponValue) !== photoReviewCoupon) return { status: 2001 };
        const coupon = coupons.give(user, 30 * 24, {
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
