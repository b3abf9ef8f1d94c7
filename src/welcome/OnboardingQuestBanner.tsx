import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { StoredPicture } from '../platform/StoredPicture';
import { ModalStore } from '../stores/ModalStore';
import { resize } from '../ui/resize';
import { storedPictures } from '../ui/storedPictures';
import { Touchable } from '../ui/Touchable';

interface Props {
  /** Where it was pressed. */
  clickRoute?: string;
  style?: StyleProp<ViewStyle>;
}

/** Leads new members to what earns them their first rewards. */
export const OnboardingQuestBanner = ({ clickRoute = '', style }: Props) => (
  <Touchable
    accessibilityLabel="시작 퀘스트를 끝내고 보상 받기"
    onPress={() => ModalStore.setOnboardingQuestModalState({ visible: true, clickRoute })}
    style={[styles.banner, style]}
  >
    <StoredPicture style={styles.picture} uri={resize(storedPictures.onboardingQuest)} />
  </Touchable>
);

const styles = StyleSheet.create({
  banner: { paddingHorizontal: 16 },
  picture: { width: '100%', aspectRatio: 393 / 115, borderRadius: 12 },
});
