import { BackendApis } from '../net/BackendApis';
import type { ServiceResponse } from '../net/service';
import { ItemStore } from '../stores/ItemStore';
import type { ItemCoupon } from '../stores/item/itemState';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';
import { fetchClaimedCoupons } from '../stores/user/coupons';
import { outcomeUnknownMessage } from '../text/outcomeUnknownMessage';

const countClaimedCoupons = (offerId: string) =>
  UserStore.couponsInfo.filter(({ couponInfo }) => couponInfo.sellerMarketingId === offerId).length;

/** Claims a seller's coupon and adds it to the user's coupons. */
export async function issueSellerItemCoupon(itemId: string, sellerMarketingId: string) {
  const previousCount = countClaimedCoupons(sellerMarketingId);
  const response = await ifSameSession(
    BackendApis.issueSellerItemCoupon(itemId, sellerMarketingId),
  );
  if (response?.status === 200) {
    if (response.data) await UserStore.loadNewCoupon(response.data);
    return response;
  }
  // The coupon may have been issued in spite of the failure, for example if only the response was lost.
  await (response ? UserStore.loadUserCoupons() : UserStore.loadNewCoupon());
  return countClaimedCoupons(sellerMarketingId) > previousCount ? { status: 200 } : response;
}

export const couponFailureText = (response?: ServiceResponse) =>
  response
    ? '쿠폰 발급에 실패했어요. 다시 시도해주세요.'
    : outcomeUnknownMessage('쿠폰이 발급되었는지');

/** Claims the coupon, updates the offer, and returns a message for the user. */
export async function claimSellerCoupon(itemId: string, { _id, couponInfo }: ItemCoupon) {
  const response = await issueSellerItemCoupon(itemId, _id);
  if (response?.status !== 200) {
    return { isClaimed: false, message: couponFailureText(response) };
  }
  const cap = couponInfo.userDownloadCap;
  const claimed = cap ? await fetchClaimedCoupons(itemId) : undefined;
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
