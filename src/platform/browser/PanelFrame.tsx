import { type ReactNode, useState } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';

interface PanelFrameProps {
  title: string;
  onClose: () => void;
  children: ReactNode;
}

const doublePressMs = 400;

/** In the browser version, this sheet appears instead of another app, such as KakaoTalk. */
export function PanelFrame({ title, onClose, children }: PanelFrameProps) {
  const [openedAt] = useState(Date.now);
  // Ignores the second tap of a double tap on the button that has opened the panel.
  const closeUnlessDoublePress = () => Date.now() - openedAt > doublePressMs && onClose();
  return (
    <Modal transparent aria-label={title} onRequestClose={onClose}>
      <View style={styles.backdrop}>
        <View style={styles.sheet}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {children}
        </View>
        {/* Placed after the buttons, so that the Tab key reaches the buttons first. */}
        <Pressable
          style={StyleSheet.absoluteFill}
          onPress={closeUnlessDoublePress}
          aria-label="닫기"
        />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'flex-end', backgroundColor: 'rgba(17, 24, 39, 0.5)' },
  sheet: {
    zIndex: 1,
    maxHeight: '100%',
    padding: 20,
    paddingTop: 24,
    gap: 16,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: '#FFFFFF',
  },
  title: { fontSize: 18, lineHeight: 26, fontWeight: '700', color: '#111827' },
});
