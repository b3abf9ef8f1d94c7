import { StyleSheet } from 'react-native';
import { RemotePicture } from '../platform/RemotePicture';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';
import { FloatingRewardBadge } from './FloatingRewardBadge';
import { PurchaseRewardNotice } from './PurchaseRewardNotice';
import { RewardBadge } from './RewardBadge';

const noticeOpacity = 0.8;

const Farm = () => <RemotePicture style={styles.picture} uri={resize(pictureUrls.farmMark, 120)} />;

/** Marks lists where the farming game rewards purchases. */
export const GrovioPurchaseRewardIndicateButton = () => (
  <FloatingRewardBadge noticeOpacity={noticeOpacity}>
    <Farm />
  </FloatingRewardBadge>
);

/** Shows only the badge. The parent component has to show the explanation when the user taps the badge. */
export const GrovioPurchaseRewardIndicateButtonUI = ({ onPress }: { onPress: () => void }) => (
  <RewardBadge onPress={onPress}>
    <Farm />
  </RewardBadge>
);

export const GrovioPurchaseRewardIndicateToast = ({ onPress }: { onPress: () => void }) => (
  <PurchaseRewardNotice onPress={onPress} opacity={noticeOpacity} />
);

const styles = StyleSheet.create({
  picture: {
    width: 60,
    height: 60,
    borderRadius: 30,
    borderWidth: 3,
    borderColor: '#EA3323',
    backgroundColor: '#F6C990',
  },
});
