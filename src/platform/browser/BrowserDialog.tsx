/*
 * Shows one dialog as a modal card and hands the chosen button to `onAnswer`. The card stays open
 * for as long as it is mounted, so the owner has to unmount it after an answer. The button with
 * the style "cancel" is found once and then decides the initial focus, the answer to a close
 * request and which button is highlighted.
 */
import { useEffect, useRef } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { Dialog, DialogButton } from '../dialogQueue';

/**
 * `onAnswer` receives the same object that is in `dialog.buttons`, not a copy, so it can be
 * compared by identity.
 */
interface BrowserDialogProps {
  dialog: Dialog;
  onAnswer: (button: DialogButton) => void;
}

/** Replaces the browser's own dialogs, which can't have custom buttons. */
export function BrowserDialog({
  dialog: { title, message, buttons },
  onAnswer,
}: BrowserDialogProps) {
  // Undefined if no button has the style "cancel". A close request, such as the Escape key, then
  // does nothing, and the user has to press one of the buttons.
  const cancelButton = buttons.find((button) => button.style === 'cancel');
  // Stays null without a cancel button, and then the effect below moves no focus. The effect runs
  // only on mount, so another dialog gets the focus only if it is mounted anew.
  const cancelRef = useRef<View>(null);
  // Focuses the cancel button, so that pressing Enter twice doesn't confirm an unread question.
  useEffect(() => cancelRef.current?.focus(), []);
  // Two labels of 2 and 8 characters share a row, but a label of 9 characters or a third button
  // stacks them all. Labels are read only if there are exactly two buttons, and both then need a
  // text.
  const sideBySide = buttons.length === 2 && buttons.every((button) => button.text!.length <= 8);
  return (
    <Modal
      transparent
      // Screen readers start at the focused button and would skip the dialog's text without this label.
      aria-label={[title, message].filter(Boolean).join('. ')}
      onRequestClose={() => cancelButton && onAnswer(cancelButton)}
    >
      <View style={[styles.backdrop, browserStyles.fadeIn]}>
        <View style={styles.card}>
          <ScrollView style={[styles.texts, browserStyles.wholeWords]}>
            {title ? <Text style={message ? styles.title : styles.onlyText}>{title}</Text> : null}
            {message ? (
              <Text style={title ? styles.message : styles.onlyText}>{message}</Text>
            ) : null}
          </ScrollView>
          <View style={[styles.buttons, sideBySide && styles.sideBySide]}>
            {buttons.map((button, index) => {
              // Highlights at most one button. For cancel and OK, in this order, OK is last and
              // gets the colour; in the reverse order the last one is the cancel button, so
              // neither does. A single button is highlighted even if it cancels.
              const isMain =
                buttons.length === 1 || (index === buttons.length - 1 && button !== cancelButton);
              return (
                <Pressable
                  key={index}
                  ref={button === cancelButton ? cancelRef : undefined}
                  role="button"
                  style={({ pressed }) => [
                    styles.button,
                    sideBySide && styles.equalShare,
                    isMain && styles.mainButton,
                    pressed && styles.pressed,
                  ]}
                  onPress={() => onAnswer(button)}
                >
                  <Text style={[styles.buttonText, isMain && styles.mainButtonText]}>
                    {button.text}
                  </Text>
                </Pressable>
              );
            })}
          </View>
        </View>
      </View>
    </Modal>
  );
}

/** React Native's types lack these browser styles. */
const browserStyles = StyleSheet.create({
  fadeIn: {
    animationKeyframes: { from: { opacity: 0 }, to: { opacity: 1 } },
    animationDuration: '150ms',
  },
  wholeWords: { wordBreak: 'keep-all' },
} as Record<'fadeIn' | 'wholeWords', object>);

/**
 * `maxHeight` keeps the card within the padded backdrop, so a long message scrolls while the
 * buttons stay visible. `mainButton` and `mainButtonText` contain only overrides and must follow
 * their base style in a style array, because later entries win.
 */
const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 28,
    backgroundColor: 'rgba(17, 24, 39, 0.5)',
  },
  card: {
    width: '100%',
    maxWidth: 320,
    maxHeight: '100%',
    paddingTop: 28,
    paddingHorizontal: 20,
    paddingBottom: 20,
    borderRadius: 20,
    backgroundColor: '#FFFFFF',
  },
  texts: { flexGrow: 0 },
  title: { fontSize: 18, lineHeight: 26, fontWeight: '700', color: '#111827', textAlign: 'center' },
  onlyText: {
    fontSize: 16,
    lineHeight: 24,
    fontWeight: '500',
    color: '#111827',
    textAlign: 'center',
  },
  message: { marginTop: 8, fontSize: 15, lineHeight: 23, color: '#4B5563', textAlign: 'center' },
  buttons: { marginTop: 24, gap: 8 },
  sideBySide: { flexDirection: 'row' },
  equalShare: { flex: 1 },
  button: {
    minHeight: 48,
    paddingHorizontal: 12,
    paddingVertical: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: '#F3F4F6',
  },
  mainButton: { backgroundColor: '#FF3E3E' },
  pressed: { opacity: 0.7 },
  buttonText: {
    fontSize: 16,
    lineHeight: 22,
    fontWeight: '600',
    color: '#374151',
    textAlign: 'center',
  },
  mainButtonText: { color: '#FFFFFF' },
});
