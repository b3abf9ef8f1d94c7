import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { RemotePicture } from '../../platform/RemotePicture';
import { UserStore } from '../../stores/UserStore';
import { saveOptimistically } from '../../stores/user/saveOptimistically';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { WhiteText } from '../../ui/text/WhiteText';

interface Props {
  visible: boolean;
  onClose: () => void;
}

/** Offers notifications of the ten-minute sales. */
export function GrovioAttendanceModal({ visible, onClose }: Props) {
  const { data: frame } = useQuery({
    queryKey: ['tenMinDealAttendancePicture'],
    enabled: visible,
    queryFn: async () => {
      const response = await BackendApis.getTenMinDealGrovioAttendanceImage();
      return response.data?.data?.modalFrame ?? '';
    },
  });
  const [isBusy, run] = useOneAtATime();
  const agree = async (close: () => void) => {
    const isSaved = await saveOptimistically(() =>
      UserStore.setTenMinDealGrovioAttendanceNotificationSettings(true),
    );
    if (isSaved === false) alert('', '인터넷 연결이 불안정합니다. 다음에 다시 시도하세요.');
    else close();
  };
  return (
    <CenteredModal name="10분 핫딜 알림" onClose={onClose} visible={visible}>
      {(close) => (
        <View style={styles.card}>
          {frame ? (
            <RemotePicture style={styles.frame} uri={resize(frame, 640)} />
          ) : (
            <BlackText
              fontSize={18}
              fontWeight="bold"
              lineHeight={26}
              style={styles.text}
              text={'10분 핫딜이 시작되면\n알려드릴까요?'}
            />
          )}
          <View style={styles.buttons}>
            <Touchable onPress={() => close()} style={[styles.button, styles.later]}>
              <BlackText fontSize={16} text="닫기" />
            </Touchable>
            <Touchable
              disabled={isBusy}
              onPress={() => run(() => agree(close))}
              style={[styles.button, isBusy && styles.busy]}
            >
              <WhiteText fontSize={16} fontWeight="bold" text="알림 받기" />
            </Touchable>
          </View>
        </View>
      )}
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  card: { gap: 20, padding: 20 },
  frame: { width: '100%', aspectRatio: 0.87 },
  text: { textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 8 },
  button: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: ColorPalette.red,
  },
  busy: { opacity: 0.6 },
  later: { backgroundColor: ColorPalette.gray10 },
});
