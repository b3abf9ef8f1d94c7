/*
 * Shows a reward as a toast: a white pill with a line for each amount that isn't zero. The content
 * is an element and not a string, so `ToastHost` leaves its position to the styles below and
 * doesn't announce it.
 */
import { StyleSheet, View } from 'react-native';
import { RemotePicture } from '../../platform/RemotePicture';
import { showToast } from '../../stores/user/toast';
import { ColorPalette } from '../ColorPalette';
import { pictureUrls } from '../pictures/pictureUrls';
import { resize } from '../pictures/resize';
import { BlackText } from '../text/BlackText';

interface RewardInfo {
  /** In grams. */
  water?: number;
  /**
   * Shown as a number of pieces, not as a weight.
   */
  fertilizer?: number;
  /** Number of pearls. */
  coin?: number;
}

interface LineProps {
  picture: string;
  before: string;
  after?: string;
}

/**
 * With `after`, the picture stands between the two texts, as for pearls. Without it, the picture
 * comes first and `before` follows it, as in '물 30g 받았어요'.
 */
const Line = ({ picture, before, after }: LineProps) => (
  <View style={styles.line}>
    {after && <BlackText fontSize={14} fontWeight="600" text={before} />}
    <RemotePicture style={styles.icon} uri={resize(picture, 48)} />
    <BlackText fontSize={14} fontWeight="600" text={after ?? before} />
  </View>
);

/**
 * `!!` matters for an amount of 0: React would render a bare 0 as text, which React Native doesn't
 * allow directly in a `View`.
 */
const AdTreasureHuntToast = ({ water, fertilizer, coin }: RewardInfo) => (
  <View style={styles.pill}>
    {!!water && <Line before={`물 ${water}g 받았어요`} picture={pictureUrls.water} />}
    {!!fertilizer && (
      <Line before={`일반비료 ${fertilizer}개 받았어요`} picture={pictureUrls.fertilizer} />
    )}
    {!!coin && (
      <Line
        after={`진주 ${coin}개 받았어요 🎉`}
        before="🎉 퀘스트를 클리어하고"
        picture={pictureUrls.pearl}
      />
    )}
  </View>
);

export const showRewardToast = (rewardInfo: RewardInfo, durationMs: number) =>
  showToast(<AdTreasureHuntToast {...rewardInfo} />, durationMs);

/**
 * The pill is positioned absolutely, so its `top` counts from the layer that `ToastHost` puts
 * around it.
 */
const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    top: 100,
    alignSelf: 'center',
    gap: 4,
    paddingHorizontal: 20,
    paddingVertical: 12,
    borderRadius: 30,
    backgroundColor: ColorPalette.white,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  icon: { width: 20, height: 20 },
});
