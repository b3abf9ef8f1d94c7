import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { ColorPalette } from '../ColorPalette';
import { BlackText } from '../text/BlackText';
import { Heading } from '../text/Heading';
import { TextAtom } from '../text/TextAtom';
import type { AnimatedModalProps } from './AnimatedModal';
import { CenteredModal } from './CenteredModal';

interface DialogButton {
  text: string;
  /** Called after the dialog has closed. */
  onPress?: () => void;
  isSecondary?: boolean;
  color?: string;
}

interface Props extends Omit<AnimatedModalProps, 'name'> {
  title?: string;
  message?: string;
  children?: ReactNode;
  /** Each button closes the dialog. */
  buttons: DialogButton[];
}

/**
 * A notice or question that can contain an image or an input. If plain text is enough, `alert` from `platform/dialogs`
 * is simpler.
 */
export function Dialog({ title, message, children, buttons, ...layerProps }: Props) {
  return (
    <CenteredModal
      {...layerProps}
      name={[title, message].filter(Boolean).join('. ')}
      hasOwnScroll
      style={styles.card}
    >
      {(close) => (
        <>
          <ScrollView keyboardShouldPersistTaps="handled" style={styles.content}>
            {title && (
              <Heading
                color={ColorPalette.gray90}
                lineHeight={26}
                style={styles.text}
                text={title}
              />
            )}
            {message && (
              <BlackText
                color={ColorPalette.gray70}
                fontSize={15}
                lineHeight={23}
                style={[styles.text, title ? styles.message : undefined]}
                text={message}
              />
            )}
            {children}
          </ScrollView>
          <View style={styles.buttons}>
            {buttons.map(({ text, onPress, isSecondary, color }) => (
              <Touchable
                key={text}
                onPress={() => close(onPress)}
                style={[
                  styles.button,
                  isSecondary && styles.quietButton,
                  color !== undefined && { backgroundColor: color },
                ]}
              >
                <TextAtom
                  color={isSecondary ? ColorPalette.gray80 : ColorPalette.white}
                  fontSize={16}
                  fontWeight="600"
                  text={text}
                />
              </Touchable>
            ))}
          </View>
        </>
      )}
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 28, paddingHorizontal: 20, paddingBottom: 20 },
  content: { flexGrow: 0, flexShrink: 1 },
  text: { textAlign: 'center' },
  message: { marginTop: 8 },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 24 },
  button: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: ColorPalette.red,
  },
  quietButton: { backgroundColor: ColorPalette.gray10 },
});
