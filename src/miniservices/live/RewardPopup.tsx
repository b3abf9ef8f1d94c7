/*
 * Shows the reward a user has just received in a small modal that closes itself after two seconds.
 * The parent owns the visibility: it mounts the popup with a reward and removes it in `onClose`.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { RemotePicture } from '../../platform/RemotePicture';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { WhiteText } from '../../ui/text/WhiteText';

export interface LiveReward {
  itemType: string;
  amount: number;
}

const shownMs = 2000;

export function RewardPopup({ reward, onClose }: { reward: LiveReward; onClose: () => void }) {
  const { itemType, amount } = reward;
  useEffect(() => {
    // The cleanup stops the timer when the popup is closed early, so `onClose` doesn't run later
    // for a popup that is gone. A new `onClose` function starts the two seconds again.
    const timer = setTimeout(onClose, shownMs);
    return () => clearTimeout(timer);
  }, [onClose]);
  // Only `water` is translated; other types appear as they are. `{ itemType: 'water', amount: 30
  // }` gives `물 30g`.
  const text = `${itemType === 'water' ? '물' : itemType} ${amount}g`;
  return (
    <CenteredModal
      backdropOpacity={0.5}
      name="받은 보상"
      onClose={onClose}
      style={styles.card}
      visible
      width={150}
    >
      <RemotePicture style={styles.picture} uri={pictureUrls.water} />
      <WhiteText fontSize={18} fontWeight="bold" text={text} />
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  card: {
    height: 150,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 16,
    backgroundColor: '#222222',
  },
  picture: { width: 78, height: 78 },
});
