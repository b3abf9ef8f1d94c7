/*
 * Asks in a sheet whether the user wants a seller's news. A press updates the cached seller first,
 * then sends the change through `UserStore`, and finally closes the sheet.
 */
import { FollowSheet } from '../coupons/FollowSheet';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import type { CloseAnimatedModal } from '../ui/modals/AnimatedModal';
import { updateCachedSellerInfo } from './useGetSellerBasicInfo';

interface Props {
  modalVisible: boolean;
  setModalVisible: (isVisible: boolean) => void;
  sellerId: string;
  /** Number of users who have turned on the seller's notifications. */
  alarmAgree?: number;
}

/** Offers notifications about a seller that the user has just followed. */
export function FollowAlarmExplainModal({
  modalVisible,
  setModalVisible,
  sellerId,
  alarmAgree = 0,
}: Props) {
  // `isBusy` disables the button while a change is running, so a second tap can't send it twice.
  const [isBusy, run] = useOneAtATime();
  const handlePress = (close: CloseAnimatedModal) =>
    run(async () => {
      // Without a loaded list this is undefined, which counts as off, so the press sends 1.
      const isOn = UserStore.userInfo.alarmingSellerIds?.includes(sellerId);
      if (!isOn) updateCachedSellerInfo(sellerId, () => ({ alarmAgreeUsersNum: alarmAgree + 1 }));
      const isUpdated = await UserStore.updateUserAgreeFollowAlarm(sellerId, isOn ? -1 : 1);
      // The error is passed as a callback to `close`, rather than shown while the sheet is still
      // asked to close.
      close(() => {
        if (!isUpdated)
          alert('', '알림 기능 설정 중 오류가 발생했습니다. 잠시 후 다시 시도해주세요.');
      });
    });
  return (
    <FollowSheet
      button={{ text: '이벤트 소식을 들을래요', onPress: handlePress, disabled: isBusy }}
      modalVisible={modalVisible}
      name="판매자 이벤트 소식"
      picture="BellRed"
      setModalVisible={setModalVisible}
      text={'할인 행사와 새 상품 소식을\n가장 먼저 알려 드릴까요?'}
      title="팔로우했어요!"
    />
  );
}
