/*
 * Provides a common card for check-in dialogs: title, picture, free content and one wide red
 * button. The close button and the main button both leave through the close function that
 * CenteredModal hands to its content, each with its own follow-up. The parent controls visibility,
 * so it has to set visible to false in onClose.
 */
import type { ReactNode } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { CloseButton } from '../ui/buttons/CloseButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';
import { Heading } from '../ui/text/Heading';
import { WhiteText } from '../ui/text/WhiteText';

interface Props {
  visible: boolean;
  /**
   * Also serves as the modal's name.
   */
  title: string;
  /**
   * The style has to give the picture its size, as the card adds none.
   */
  picture: { source: PictureName; style: StyleProp<ImageStyle> };
  children: ReactNode;
  /**
   * Pressing the button always closes the card as well; onPress is the follow-up handed to close,
   * not a replacement for it.
   */
  button: { text: string; onPress: () => void };
  onClose: () => void;
  /**
   * Passed to CenteredModal unchanged, separately from onPressClose, so a caller can tell the two
   * ways of leaving apart.
   */
  onTapOutside?: () => void;
  /** Called after `onClose` if the user has tapped the close button. */
  onPressClose?: () => void;
}

/**
 * New controls inside the card should also leave through close rather than call onClose
 * themselves, so that their follow-up runs in the same order as for the existing buttons.
 */
export const CheckInCardModal = ({
  visible,
  title,
  picture,
  children,
  button,
  onClose,
  onTapOutside,
  onPressClose,
}: Props) => (
  <CenteredModal
    backdropOpacity={0.33}
    name={title}
    onClose={onClose}
    onTapOutside={onTapOutside}
    style={styles.card}
    visible={visible}
    width={280}
  >
    {(close) => (
      <>
        <CloseButton onPress={() => close(onPressClose)} size={24} style={styles.close} />
        <Heading fontSize={24} lineHeight={32} style={styles.title} text={title} />
        <ImageManager source={picture.source} style={picture.style} />
        {children}
        <Touchable onPress={() => close(button.onPress)} style={styles.button}>
          <WhiteText fontSize={18} fontWeight="bold" style={styles.centred} text={button.text} />
        </Touchable>
      </>
    )}
  </CenteredModal>
);

/**
 * The close button lies over the corner outside the column layout, with a zIndex that keeps it
 * above the title, which is rendered after it.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 16, padding: 20, borderRadius: 8 },
  close: { position: 'absolute', top: 0, right: 0, zIndex: 1 },
  title: { marginTop: 16, textAlign: 'center' },
  centred: { textAlign: 'center' },
  button: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: ColorPalette.red,
  },
});
