import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { StoredPicture } from '../platform/StoredPicture';
import { resize } from '../ui/resize';
import { storedPictures } from '../ui/storedPictures';
import { FloatingRewardMark } from './FloatingRewardMark';

/** Says that the farming game rewards a purchase. */
export const GrovioPurchaseRewardIndicateButton = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <FloatingRewardMark style={style}>
    <StoredPicture style={styles.picture} uri={resize(storedPictures.farmMark, 120)} />
  </FloatingRewardMark>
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
