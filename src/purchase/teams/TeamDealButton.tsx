/*
 * Draws the small red button for joining a team, with either its text or a spinner inside. It
 * keeps no state, so the caller decides when it is loading.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { Spinner } from '../../ui/screens/Spinner';
import { TextAtom } from '../../ui/text/TextAtom';

interface Props {
  text: string;
  /** Tells screen readers which team the button belongs to. */
  accessibilityLabel?: string;
  /**
   * Isn't held back here during loading, so the caller has to handle repeated presses.
   */
  onPress: () => void;
  isLoading?: boolean;
}

/**
 * The label falls back to the text and stays in place when the spinner replaces the text.
 */
export const TeamDealButton = ({
  text,
  accessibilityLabel = text,
  onPress,
  isLoading = false,
}: Props) => (
  <Touchable
    accessibilityLabel={accessibilityLabel}
    aria-busy={isLoading}
    hitSlop={4}
    onPress={onPress}
    style={styles.button}
  >
    {isLoading ? (
      <Spinner color={ColorPalette.white} />
    ) : (
      <TextAtom color={ColorPalette.white} fontSize={13} fontWeight="bold" text={text} />
    )}
  </Touchable>
);

/**
 * The minimum size limits how far the button can shrink around the spinner. With `hitSlop`, at
 * least 82 x 44 can be pressed.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 74,
    minHeight: 36,
    paddingHorizontal: 12,
    borderRadius: 6,
    backgroundColor: ColorPalette.red,
  },
});
