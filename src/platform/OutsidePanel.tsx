import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';

interface OutsidePanelProps {
  title: string;
  /** What a phone would hand to another application, as it stands. */
  text: string;
  onCopy: () => void;
  onClose: () => void;
}

/** Stands in the browser build for a part of the phone that a page cannot open. */
export const OutsidePanel = ({ title, text, onCopy, onClose }: OutsidePanelProps) => (
  <Modal transparent aria-label={title} onRequestClose={onClose}>
    <View style={styles.backdrop}>
      <View style={styles.sheet}>
        <Text style={styles.title}>{title}</Text>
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
      </View>
      {/* Last, so that the keyboard reaches the buttons first. */}
      <Pressable style={StyleSheet.absoluteFill} onPress={onClose} aria-label="닫기" />
    </View>
  </Modal>
);

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'flex-end', backgroundColor: 'rgba(17, 24, 39, 0.5)' },
  sheet: {
    zIndex: 1,
    padding: 20,
    paddingTop: 24,
    gap: 16,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: '#FFFFFF',
  },
  title: { fontSize: 18, lineHeight: 26, fontWeight: '700', color: '#111827' },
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
