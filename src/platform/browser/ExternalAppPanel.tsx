import { Pressable, StyleSheet, Text, View } from 'react-native';
import { PanelFrame } from './PanelFrame';

interface OutsidePanelProps {
  title: string;
  /** Text to copy, for example the URL that a phone would pass to a banking app. */
  text: string;
  onCopy: () => void;
  onClose: () => void;
}

/** Browser only: shown instead of opening another app or the system settings. */
export const ExternalAppPanel = ({ title, text, onCopy, onClose }: OutsidePanelProps) => (
  <PanelFrame title={title} onClose={onClose}>
    <Text selectable style={styles.text}>
      {text}
    </Text>
    <View style={styles.buttons}>
      <Pressable role="button" style={styles.button} onPress={onClose}>
        <Text style={styles.buttonText}>닫기</Text>
      </Pressable>
      <Pressable role="button" style={[styles.button, styles.mainButton]} onPress={onCopy}>
        <Text style={[styles.buttonText, styles.mainButtonText]}>복사하기</Text>
      </Pressable>
    </View>
  </PanelFrame>
);

const styles = StyleSheet.create({
  text: {
    padding: 16,
    borderRadius: 12,
    fontSize: 15,
    lineHeight: 23,
    color: '#374151',
    backgroundColor: '#F3F4F6',
  },
  buttons: { flexDirection: 'row', gap: 8 },
  button: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: '#F3F4F6',
  },
  mainButton: { backgroundColor: '#FF3E3E' },
  buttonText: { fontSize: 16, fontWeight: '600', color: '#374151' },
  mainButtonText: { color: '#FFFFFF' },
});
