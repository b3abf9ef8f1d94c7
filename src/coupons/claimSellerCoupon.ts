import { BackendApis } from '../net/BackendApis';
import type { Answer } from '../net/service';
import { forThisSession } from '../stores/forThisSession';
import { ItemStore } from '../stores/ItemStore';
import type { ItemCoupon } from '../stores/item/itemState';
import { UserStore } from '../stores/UserStore';
import { askForClaimed } from '../stores/user/coupons';
import { unconfirmed } from '../text/unconfirmed';

const countOwn = (offerId: string) =>
  UserStore.couponsInfo.filter(({ couponInfo }) => couponInfo.sellerMarketingId === offerId).length;

/** Gives the user a coupon that a seller offers with the product, and has the prices follow. */
export async function issueSellerItemCoupon(itemId: string, sellerMarketingId: string) {
  const before = countOwn(sellerMarketingId);
  const answer = await forThisSession(BackendApis.issueSellerItemCoupon(itemId, sellerMarketingId));
  if (answer?.status === 200) {
    if (answer.data) await UserStore.loadNewCoupon(answer.data);
    return answer;
  }
  // Without an answer it may be there all the same, and after a refusal as well: the request may have left twice.
  await (answer ? UserStore.loadUserCoupons() : UserStore.loadNewCoupon());
  return countOwn(sellerMarketingId) > before ? { status: 200 } : answer;
}

/** What the buyer reads when no coupon has come. */
export const whyNotIssued = (answer?: Answer) =>
  answer ? '쿠폰 발급에 실패했어요. 다시 시도해주세요.' : unconfirmed('쿠폰이 발급되었는지');

/** Claims the coupon and marks the offer once the user holds as many as allowed. Gives what to tell the buyer. */
export async function claimSellerCoupon(itemId: string, { _id, couponInfo }: ItemCoupon) {
  const answer = await issueSellerItemCoupon(itemId, _id);
  if (answer?.status !== 200) {
    return { isClaimed: false, message: whyNotIssued(answer) };
  }
  const cap = couponInfo.userDownloadCap;
  const claimed = cap ? await askForClaimed(itemId) : undefined;
  const count = claimed?.filter((each) => each.couponInfo.sellerMarketingId === _id).length;
  const isReceived = !cap || count === undefined || count >= cap;
  ItemStore.setItemCouponsInfo(
    ItemStore.itemCouponsInfo.map((offer) =>
      offer._id === _id ? { ...offer, isReceived } : offer,
    ),
  );
  return {
    isClaimed: true,
    message:
      count === undefined
        ? '쿠폰 발급이 완료되었어요'
        : `쿠폰 발급이 ${count} 건 완료되었어요\n총 ${cap} 건까지 발급할 수 있어요.`,
  };
}
