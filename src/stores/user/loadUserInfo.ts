import { BackendApis } from '../../net/BackendApis';
import { retryOnce } from '../../net/idempotencyKeys';
import type { UserInfo } from '../../net/records/UserInfo';
import { deviceModel } from '../../platform/device';
import { AuthStore } from '../AuthStore';
import { clearPreviousUser } from '../clearPreviousUser';
import { readServerClock } from '../serverClock';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { loadUserCoupons } from './coupons';
import { deleteExpired } from './expiry';
import { findAddress } from './findAddress';
import { loadFloatingButtonStatus } from './floatingButtonStatus';
import { loadFriendActivities, loadPotentialFriendIds, pruneFriends } from './friends';
import { loadImageBannersAll } from './imageBanners';
import { normalizeUserInfo } from './normalizeUserInfo';
import { setNotificationSettings } from './notificationSettings';
import {
  getBeautyRecommendationCondition,
  getFashionRecommendationCondition,
  getGroceryRecommendationCondition,
  getHealthRecommendationCondition,
  getParentingRecommendationCondition,
} from './recommendationConditions';
import { withRelationOverrides } from './relations';
import { savedCard } from './savedCard';
import { showToast } from './toast';
import { loadToggles } from './toggles';
import { userInfoOverrides } from './userRecord';
import { userState } from './userState';

interface FetchedUser {
  record: UserInfo;
  /** Time of the request, from `performance.now()`. */
  requestedAt: number;
}

let lastFetchedUser: Partial<FetchedUser> = {};

/** Loads the user's record, and then the data that belongs to it. Status 410 means that the account was deleted. */
export async function loadUserInfo(
  isRefresh = false,
): Promise<[status?: number, userImageUri?: string, gender?: string]> {
  const isStart = !userState.userInfo._id;
  // Saves time at start-up.
  if (isStart) loadPricingData();

  let status: number | undefined;
  async function fetchUser(): Promise<FetchedUser | undefined> {
    const requestedAt = performance.now();
    // Retried at start-up, because the app can't start without the record.
    const request = isStart ? retryOnce(BackendApis.loadUserInfo) : BackendApis.loadUserInfo();
    const response = await ifSameSession(request);
    status = response?.status;
    return status === 200 && response?.data?._id
      ? { record: deleteExpired(normalizeUserInfo(response.data)), requestedAt }
      : undefined;
  }
  // `loadLatest` repeats the request after each change of this object, and `userState.userInfo` changes more often.
  const isLoaded = await loadLatest(() => lastFetchedUser, fetchUser, storeUser);
  if (!isLoaded) return [status === 200 ? undefined : status, undefined, undefined];

  // At start-up, this data was already requested. For staff members, it is requested again, because the first requests
  // lacked their user id.
  if (!isStart || userState.userInfo.isVesmaTeam) loadPricingData();
  if (!isRefresh) userState.setUploadedContacts(false);
  const { token } = AuthStore;
  // Another user may have signed in during the delay.
  setTimeout(() => token === AuthStore.token && loadDeferredData(isRefresh), deferredLoadDelayMs);
  return [200, userState.userInfo.userImageUri, userState.userInfo.gender];
}

/** Waits for changes in flight before it sends the request, so that the response contains them. */
export async function refetchUserInfo(): Promise<number | undefined> {
  await userInfoOverrides.whenSettled();
  const [status] = await loadUserInfo(true);
  return status;
}

function storeUser(fetchedUser: FetchedUser) {
  lastFetchedUser = fetchedUser;
  const { record: fetchedRecord, requestedAt } = fetchedUser;
  const record = userInfoOverrides.applyTo(
    withRelationOverrides(fetchedRecord, requestedAt),
    requestedAt,
    fetchedRecord._id,
  ) as UserInfo;
  savedCard.current = record.representativeCardInfo;
  userState.setUserDefaultOrderAddressInfo(record.defaultAddressInfo ?? {});

  const previousUser = userState.userInfo;
  // A guest who signs up counts as the same user, because the id stays the same.
  const isSameUser = previousUser._id === fetchedRecord._id;
  userState.setUserInfo(isSameUser ? withCheckoutChoices(record, previousUser) : record);
  if (previousUser._id && !isSameUser) clearPreviousUser(previousUser);
  pruneFriends(record);
}

/** Keeps the card and the address of the current purchase, unless they were deleted. */
function withCheckoutChoices(record: UserInfo, previousUser: UserInfo): UserInfo {
  const { representativeCardInfo: chosenCard, defaultAddressInfo: chosenAddress } = previousUser;
  const cards = [record.representativeCardInfo, ...(record.cardsInfo ?? [])];
  const addresses = [record.defaultAddressInfo ?? {}, ...(record.addressesInfo ?? [])];
  const card = cards.find((each) => each?.paymentMethodId === chosenCard?.paymentMethodId);
  const address = findAddress(addresses, chosenAddress);
  if (chosenAddress?.addressId && !address)
    showToast('선택하신 배송지가 삭제되었어요.\n배송지를 확인해주세요.', 6000);
  if (chosenCard?.paymentMethodId && !card)
    showToast('선택하신 카드가 삭제되었어요.\n결제수단을 확인해주세요.', 6000);
  return {
    ...record,
    ...(card && { representativeCardInfo: card }),
    ...(address && { defaultAddressInfo: address }),
  };
}

function loadPricingData() {
  // Requests the server's time early. Until it is known, the phone's clock decides which offers have ended.
  readServerClock();
  loadUserCoupons();
  loadToggles();
}

/** Lets the requests of the first screen go first. The phone sends at most ten requests to one host at a time. */
const deferredLoadDelayMs = 300;

function loadDeferredData(isRefresh: boolean) {
  getGroceryRecommendationCondition();
  getParentingRecommendationCondition();
  getBeautyRecommendationCondition();
  getFashionRecommendationCondition();
  getHealthRecommendationCondition();
  setNotificationSettings(userState.userInfo);
  loadImageBannersAll();
  loadFloatingButtonStatus();
  if (!isRefresh) {
    loadPotentialFriendIds();
    loadFriendActivities();
  }
  BackendApis.userDeviceModelInfo(deviceModel(), 'android');
}
