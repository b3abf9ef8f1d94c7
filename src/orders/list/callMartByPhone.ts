/*
 * Looks up the seller of an order and opens the phone app with the seller's number, or explains in
 * a dialog why it can't. The caller's busy flag covers only the request, so it is cleared before
 * any dialog appears.
 */
import { AppConfig } from '../../config/AppConfig';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { openOutside } from '../../platform/links';
import { toKoreanTime } from '../../text/toKoreanTime';

const noNumber = () =>
  alert(
    '',
    `마트 전화번호가 등록되어 있지 않습니다. 계속 진행이 안될 시 ${AppConfig.supportPhoneNumber}으로 평일 9:00~18:00에 문의 바랍니다.`,
  );

export async function callMartByPhone({ itemInfo }: Order, setIsBusy: (isBusy: boolean) => void) {
  setIsBusy(true);
  const response = await BackendApis.getSellerDetailedInfo(itemInfo.sellerId!);
  setIsBusy(false);
  // An empty number counts as missing, just like a failed request.
  if (response?.status !== 2000 || !response.data?.contactNumber) return noNumber();
  const { startHour, endHour, contactNumber } = response.data;
  const hour = toKoreanTime().hour();
  // The closing hour is exclusive: with 9 to 18, a call at 17:59 goes through and one at 18:00
  // doesn't. Without hours, the defaults 0 and 24 let every hour pass.
  if (hour < (startHour ?? 0) || hour >= (endHour ?? 24))
    return alert('', `해당 지점의 운영시간은 ${startHour ?? 0} ~ ${endHour ?? 24}시 입니다.`);
  // If the phone app can't be opened, the user gets the support number instead.
  openOutside(`tel:${contactNumber}`).catch(noNumber);
}
