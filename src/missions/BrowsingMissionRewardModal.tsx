/*
 * Tells the user that the browsing reward has arrived. The parent owns the visibility, and the
 * confirm button goes through the `close` function of `CenteredModal`, which is also the component
 * that receives `onClose`. Tapping the backdrop doesn't dismiss it.
 */
import { StyleSheet, View } from 'react-native';
import { RemotePicture } from '../platform/RemotePicture';
import { MainButton } from '../ui/buttons/MainButton';
import { ColorPalette } from '../ui/ColorPalette';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';
import { Heading } from '../ui/text/Heading';
import { Text } from '../ui/text/Text';

interface Props {
  visible: boolean;
  onClose: () => void;
}

/**
 * The amount is fixed text. It has to match the 30 that `AppBrowsingRewardProvider` passes when it
 * claims the water, so change both together.
 */
export const BrowsingMissionRewardModal = ({ visible, onClose }: Props) => (
  <CenteredModal
    closeOnTapOutside={false}
    backdropOpacity={0.6}
    name="구경하기 완료!"
    onClose={onClose}
    visible={visible}
  >
    {(close) => (
      <View style={styles.card}>
        <Heading fontSize={20} text="구경하기 완료!" />
        <View style={styles.box}>
          <RemotePicture
            fit="contain"
            style={styles.drop}
            uri={resize(pictureUrls.water, 272, 272, 'contain')}
          />
        </View>
        <Text style={styles.text}>
          그로비오 <Text style={styles.water}>물 30g</Text> 넣어드렸어요
        </Text>
        <MainButton onPress={() => close()} text="확인" />
      </View>
    )}
  </CenteredModal>
);

/**
 * `drop` is 136 wide and high while the picture is requested at 272, which gives two image pixels
 * per layout unit.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 16, padding: 20 },
  box: {
    alignSelf: 'stretch',
    alignItems: 'center',
    padding: 16,
    borderRadius: 12,
    backgroundColor: ColorPalette.panel,
  },
  drop: { width: 136, height: 136 },
  text: { color: ColorPalette.text, fontSize: 16 },
  water: { color: '#22A3FE', fontWeight: '600' },
});
