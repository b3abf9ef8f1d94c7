import { StyleSheet, View } from 'react-native';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';
import { BasicButton } from '../ui/BasicButton';
import { BlackText } from '../ui/BlackText';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/ImageManager';
import type { CloseLayer } from '../ui/ModalLayer';
import { Sheet } from '../ui/Sheet';
import { TextAtom } from '../ui/TextAtom';
import { useOneAtATime } from '../ui/useOneAtATime';
import { changeSellerInfo } from './useGetSellerBasicInfo';

interface Props {
  modalVisible: boolean;
  setModalVisible: (isVisible: boolean) => void;
  sellerId: string;
  /** How many hear of the seller's events. */
  alarmAgree?: number;
}

/** Offers news of a seller to whoever has just followed it. */
export function FollowAlarmExplainModal({
  modalVisible,
  setModalVisible,
  sellerId,
  alarmAgree = 0,
}: Props) {
  const [isBusy, run] = useOneAtATime();
  const press = (close: CloseLayer) =>
    run(async () => {
      const isOn = UserStore.userInfo.alarmingSellerIds?.includes(sellerId);
      if (!isOn) changeSellerInfo(sellerId, () => ({ alarmAgreeUsersNum: alarmAgree + 1 }));
      const isDone = await UserStore.updateUserAgreeFollowAlarm(sellerId, isOn ? -1 : 1);
      close(() => {
        if (!isDone)
          alert('', '알림 기능 설정 중 오류가 발생했습니다. 잠시 후 다시 시도해주세요.', [
            { text: '확인' },
          ]);
      });
    });
  return (
    <Sheet
      borderRadius={10}
      closeButton
      name="판매자 이벤트 소식"
      onClose={() => setModalVisible(false)}
      visible={modalVisible}
    >
      {(close) => (
        <View style={styles.content}>
          <ImageManager size={72} source="BellRed" />
          <BlackText
            accessibilityRole="header"
            fontSize={20}
            fontWeight="bold"
            text="팔로우했어요!"
          />
          <TextAtom
            color={ColorPalette.gray60}
            fontSize={15}
            lineHeight={22}
            style={styles.text}
            text={'할인 행사와 새 상품 소식을\n가장 먼저 알려 드릴까요?'}
          />
          <BasicButton
            disabled={isBusy}
            fontSize={18}
            fontWeight="bold"
            full
            height={50}
            onPress={() => press(close)}
            red
            text="이벤트 소식을 들을래요"
          />
        </View>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 14, paddingTop: 16, paddingBottom: 32 },
  text: { textAlign: 'center' },
});
