import { BackendApis } from '../../net/BackendApis';
import { retryOnce } from '../../net/idempotencyKeys';
import { onlyRecords, onlyTexts } from '../../net/onlyRecords';
import type { AddressInfo, CardInfo, UserInfo } from '../../net/records/UserInfo';
import { deviceModel } from '../../platform/device';
import { isPushPermitted, setPushOptIn, signInToPush, signOutOfPush } from '../../platform/push';
import { AuthStore } from '../AuthStore';
import { clearPreviousUser } from '../clearPreviousUser';
import { readServerClock, serverNow } from '../serverClock';
import { ifSameSession } from '../sync/ifSameSession';
import { loadLatest } from '../sync/loadLatest';
import { loadUserCoupons } from './coupons';
import { isAttendanceOver, isEnvelopeMissionOver, isMeetUpOver } from './expiry';
import { findAddress } from './findAddress';
import { loadFloatingButtonStatus } from './floatingButtonStatus';
import { loadFriendActivities, loadPotentialFriendIds, pruneFriends } from './friends';
import { loadImageBannersAll } from './imageBanners';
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

const emptyAddress: AddressInfo = {
  addressId: '',
  recipient: '',
  postcode: '',
  postcodeAddress: '',
  detailAddress: '',
  recipientPhoneNumber: '',
  frontDoorPassword: '',
  receivingMethod: '',
  detailForReceivingMethod: '',
};
/** Screens write an address as one text. What it lacks must not read as "undefined" there. */
const withAllFields = (address: AddressInfo): AddressInfo => ({ ...emptyAddress, ...address });

/** The service may take a deleted address out of the list alone. The first of the others follows, as at the deletion. */
function resolveDefaultAddress({ defaultAddressInfo }: UserInfo, addresses?: AddressInfo[]) {
  if (!defaultAddressInfo?.addressId) return defaultAddressInfo;
  const address = withAllFields(defaultAddressInfo as AddressInfo);
  return !addresses || findAddress(addresses, address) ? address : (addresses[0] ?? {});
}

/** The same for a deleted card. Nobody pays with another one that they haven't chosen. */
const resolveDefaultCard = (
  { representativeCardInfo: defaultCard }: UserInfo,
  cards?: CardInfo[],
) =>
  !cards || cards.some(({ paymentMethodId }) => paymentMethodId === defaultCard?.paymentMethodId)
    ? defaultCard
    : undefined;

/** Whatever came in the place of a list: a card without anything in it would keep the buyer from checkout. */
function normalizeUserInfo(record: UserInfo): UserInfo {
  const addressesInfo = onlyRecords(record.addressesInfo, 'addressId')?.map(withAllFields);
  const cardsInfo = onlyRecords(record.cardsInfo, 'paymentMethodId');
  return {
    ...record,
    addressesInfo,
    defaultAddressInfo: resolveDefaultAddress(record, addressesInfo),
    cardsInfo,
    representativeCardInfo: resolveDefaultCard(record, cardsInfo),
    followingSellerIds: onlyTexts(record.followingSellerIds) ?? [],
    alarmingSellerIds: onlyTexts(record.alarmingSellerIds) ?? [],
    blockedReviewIds: onlyTexts(record.blockedReviewIds) ?? [],
    // Pages get the whole record, and the phone book only if the user agrees.
    contacts: undefined,
  };
}

/** A phone whose clock is wrong takes nothing away that still runs. */
async function ifExpiredOnServer(
  isExpired: (now: Date) => boolean,
  deleteOnBackend: () => unknown,
) {
  const now = await readServerClock();
  if (now && isExpired(new Date(now))) deleteOnBackend();
}

/** The record without the streak, the mission and the meet-up that have run out; the backend forgets them too. */
function withoutExpired(record: UserInfo): UserInfo {
  const now = new Date(serverNow());
  const { attendanceInfo, envelopeMissionInfo, meetUpInfo } = record;
  const activeRecord = { ...record };
  if (attendanceInfo && isAttendanceOver(attendanceInfo, now)) {
    activeRecord.attendanceInfo = undefined;
    ifExpiredOnServer(
      (serverDate) => isAttendanceOver(attendanceInfo, serverDate),
      () => BackendApis.deleteAttendance(attendanceInfo.attendanceId),
    );
  }
  if (envelopeMissionInfo && isEnvelopeMissionOver(envelopeMissionInfo, now)) {
    activeRecord.envelopeMissionInfo = undefined;
    ifExpiredOnServer(
      (serverDate) => isEnvelopeMissionOver(envelopeMissionInfo, serverDate),
      () => BackendApis.deleteUserEnvelopeMission(envelopeMissionInfo.envelopeMissionId),
    );
  }
  if (meetUpInfo && isMeetUpOver(meetUpInfo, now)) {
    activeRecord.meetUpInfo = undefined;
    ifExpiredOnServer(
      (serverDate) => isMeetUpOver(meetUpInfo, serverDate),
      () => BackendApis.deleteMeetUp(),
    );
  }
  return activeRecord;
}

/**
 * The card and the address that were chosen for the purchase under way stand on this device alone. Whatever brings the
 * record anew finds them chosen still. Only what is gone is no longer chosen, and then the buyer reads it.
 */
function keepCheckoutChoices(
  { representativeCardInfo, defaultAddressInfo }: UserInfo,
  record: UserInfo,
) {
  const { paymentMethodId } = representativeCardInfo ?? {};
  const { addressId } = defaultAddressInfo ?? {};
  // A record without lists still names the usual ones.
  const cards = [savedCard.current, ...(record.cardsInfo ?? [])];
  const addresses = [userState.userDefaultOrderAddressInfo, ...(record.addressesInfo ?? [])];
  const card = cards.find((each) => each?.paymentMethodId === paymentMethodId);
  const address = findAddress(addresses, defaultAddressInfo);
  if (addressId && !address)
    showToast('선택하신 배송지가 삭제되었어요.\n배송지를 확인해주세요.', 6000);
  if (paymentMethodId && !card)
    showToast('선택하신 카드가 삭제되었어요.\n결제수단을 확인해주세요.', 6000);
  return {
    ...record,
    ...(card && { representativeCardInfo: card }),
    ...(address && { defaultAddressInfo: address }),
  };
}

/** Brings the push service in step with what the user wants. */
export async function setNotificationSettings({ _id, pushNotificationSetting }: UserInfo) {
  if (!pushNotificationSetting?.receivingPushNotification) return signOutOfPush();
  signInToPush(_id);
  if (await isPushPermitted()) setPushOptIn(true);
}

/**
 * Milliseconds. A phone sends ten requests at a time to one server: those that fill the first screen go before those that
 * nobody is waiting for.
 */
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

function loadPricingData() {
  // Before anybody sees what has ended by the phone's own clock.
  readServerClock();
  loadUserCoupons();
  loadToggles();
}

interface LoadedUser {
  record: UserInfo;
  requestedAt: number;
}
/** As it came last. The user's own changes go into the record that is shown. */
let latestUser: Partial<LoadedUser> = {};

function storeUser(loaded: LoadedUser) {
  latestUser = loaded;
  const previousUser = userState.userInfo;
  // Even a guest who has signed up meanwhile keeps the id.
  const isSameUser = previousUser._id === loaded.record._id;
  const { requestedAt } = loaded;
  const recordWithRelations = withRelationOverrides(loaded.record, requestedAt);
  const record = userInfoOverrides.applyTo(
    recordWithRelations,
    requestedAt,
    recordWithRelations._id,
  ) as UserInfo;
  savedCard.current = record.representativeCardInfo;
  userState.setUserDefaultOrderAddressInfo(record.defaultAddressInfo ?? {});
  userState.setUserInfo(isSameUser ? keepCheckoutChoices(previousUser, record) : record);
  if (previousUser._id && !isSameUser) clearPreviousUser(previousUser);
  pruneFriends(record);
}

/**
 * Loads the user and starts to load what belongs to them. Answers the backend's status, and on success the picture and
 * the gender. The status 410 says that the account is gone; there is none without a usable answer, or when somebody else
 * has signed in meanwhile. `isRefresh` only brings the present user up to date.
 */
export async function loadUserInfo(
  isRefresh = false,
): Promise<[status?: number, userImageUri?: string, gender?: string]> {
  let status: number | undefined;
  // Beside the record at the start: the first cards show prices. Later the former user's coupons have to go before.
  const isStart = !userState.userInfo._id;
  if (isStart) loadPricingData();
  // Nobody gets into the shop without the record.
  const fetchRecord = () =>
    isStart ? retryOnce(BackendApis.loadUserInfo) : BackendApis.loadUserInfo();
  const isLoaded = await loadLatest(
    () => latestUser,
    async (): Promise<LoadedUser | undefined> => {
      const requestedAt = performance.now();
      const response = await ifSameSession(fetchRecord());
      status = response?.status;
      return status === 200 && response?.data?._id
        ? { record: withoutExpired(normalizeUserInfo(response.data)), requestedAt }
        : undefined;
    },
    storeUser,
  );
  if (!isLoaded) return [status === 200 ? undefined : status, undefined, undefined];

  // Only the record tells who is one of the staff, and all their requests say so.
  if (!isStart || userState.userInfo.isVesmaTeam) loadPricingData();
  if (!isRefresh) userState.setUploadedContacts(false);
  const { token } = AuthStore;
  // Who has signed in meanwhile loads their own.
  setTimeout(() => token === AuthStore.token && loadDeferredData(isRefresh), deferredLoadDelayMs);
  return [200, userState.userInfo.userImageUri, userState.userInfo.gender];
}

/**
 * Brings the record up to date after a change whose answer got lost, and answers the backend's status. The record tells
 * whether the change was taken, once no other is on its way.
 */
export async function refetchUserInfo(): Promise<number | undefined> {
  await userInfoOverrides.whenSettled();
  const [status] = await loadUserInfo(true);
  return status;
}
