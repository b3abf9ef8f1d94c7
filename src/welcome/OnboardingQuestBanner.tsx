import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { StoredPicture } from '../platform/StoredPicture';
import { ModalStore } from '../stores/ModalStore';
import { resize } from '../ui/resize';
import { storedPictures } from '../ui/storedPictures';
import { Touchable } from '../ui/Touchable';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';

const margin = 16;

interface Props {
  height: number;
  /** Where it was pressed. */
  clickRoute?: string;
  style?: StyleProp<ViewStyle>;
}

/** Leads new members to what earns them their first rewards. */
export function OnboardingQuestBanner({ height, clickRoute = '', style }: Props) {
  const { width } = useZumivoWindowDimensions();
  return (
    <Touchable
      accessibilityLabel="시작 퀘스트를 끝내고 보상 받기"
      onPress={() => ModalStore.setOnboardingQuestModalState({ visible: true, clickRoute })}
      style={[styles.banner, style]}
    >
      <StoredPicture
        style={{ width: width - 2 * margin, height, borderRadius: 12 }}
        uri={resize(storedPictures.onboardingQuest)}
      />
    </Touchable>
  );
}

const styles = StyleSheet.create({ banner: { paddingHorizontal: margin } });
