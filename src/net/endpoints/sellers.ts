/*
 * Loads seller profiles at three levels of detail, changes whether the user follows a seller,
 * sends text messages and lists brand deals. The profile calls return the full response, while the
 * brand deals are unwrapped with `dataOf`. The two follow calls send a change instead of a final
 * state and accept an idempotency key for repeats.
 */
import type { IdempotencyKey } from '../idempotencyKeys';
import { createServiceClient, dataOf, noCache } from '../service';

const { get, post, put } = createServiceClient('backendUrl');

interface SellerMarks {
  didAgreeIssuingCoupon?: boolean;
  repurchaseCouponAmount?: number;
}

export interface Seller {
  _id: string;
  phoneNumber?: string;
  permanentMarks?: SellerMarks;
}

export interface SellerDetails {
  phoneNumber?: string;
  contactNumber?: string;
  /** Opening hours, as whole hours of the day. */
  startHour?: number;
  endHour?: number;
}

export interface SellerBasicInfo {
  _id: string;
  sellerDisplayName: string;
  sellerImageUri?: string;
  followersNum?: number;
  alarmAgreeUsersNum?: number;
  permanentMarks?: SellerMarks;
  sellerItemStats?: {
    items?: {
      itemId: string;
      soldOut?: boolean;
      characteristicItem?: Record<string, unknown>;
    }[];
    totalRatingCount?: number;
    totalRatingScore?: number;
    totalOrderQuantity?: number;
  };
}

export interface BrandDealTypeEntry {
  _id: string;
  brandName: string;
  brandImageUri?: string;
  priorityScreen?: string;
}

export const sellers = {
  getSellerInfo: (sellerId: string) => get<Seller>('/sellers/info', { sellerId }),
  // Built with the no-cache option, so contact data and opening hours are requested anew, unlike
  // in the two neighbouring profile calls.
  getSellerDetailedInfo: (sellerId: string) =>
    createServiceClient('backendUrl', noCache).get<SellerDetails>('/sellers/detailed-info', {
      sellerId,
    }),
  getSellerBasicInfo: (sellerId: string) =>
    get<SellerBasicInfo>('/users/sellers-info', { sellerId }),
  sendSms: (phoneNumber: string, message: string) => post('/sellers/sms', { phoneNumber, message }),
  // `followerDiff` is a step, not a total: 1 follows and -1 stops following. Running the same step
  // twice could count twice, so pass the same `id` when you repeat a request.
  updateUserSellerFollowing: (sellerId: string, followerDiff: 1 | -1, id?: IdempotencyKey) =>
    put('/users/sellers/followings', { sellerId, followerDiff }, id),
  updateUserAgreeFollowAlarm: (sellerId: string, alarmDiff: 1 | -1, id?: IdempotencyKey) =>
    put('/users/sellers/followalarmagree', { sellerId, alarmDiff }, id),
  // The default `{}` allows a call without arguments. A missing or empty `priorityScreen` is left
  // out of the query altogether, not sent as an empty value.
  getBrandDealTypeQuery: ({ priorityScreen }: { priorityScreen?: string } = {}) =>
    dataOf(
      get<BrandDealTypeEntry[]>(
        '/sellers/brand/brand-deal',
        priorityScreen ? { priorityScreen } : {},
      ),
    ),
};
