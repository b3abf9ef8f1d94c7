/*
 * Shows a picture that acts as a button for the starting quests. Pressing it only writes the
 * request and the route name to `ModalStore`; the banner keeps no state of its own.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { RemotePicture } from '../platform/RemotePicture';
import { ModalStore } from '../stores/ModalStore';
import { Touchable } from '../ui/buttons/Touchable';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';

interface Props {
  /** Name of the screen with this banner. The tutorial's first image depends on the screen. */
  clickRoute?: string;
  /**
   * Applied after the banner's own style, so it can replace the horizontal padding.
   */
  style?: StyleProp<ViewStyle>;
}

export const OnboardingQuestBanner = ({ clickRoute = '', style }: Props) => (
  <Touchable
    accessibilityLabel="시작 퀘스트를 끝내고 보상 받기"
    onPress={() => ModalStore.setOnboardingQuestModalState({ visible: true, clickRoute })}
    style={[styles.banner, style]}
  >
    <RemotePicture style={styles.picture} uri={resize(pictureUrls.onboardingQuest)} />
  </Touchable>
);

/**
 * The ratio fixes the picture's height from its width: 361 wide gives about 106 high.
 */
const styles = StyleSheet.create({
  banner: { paddingHorizontal: 16 },
  picture: { width: '100%', aspectRatio: 393 / 115, borderRadius: 12 },
});
