/*
 * Draws a cross from the bundled pictures inside a larger touch area. The label stands before the
 * spread props, so a caller can replace it, while `style` is merged with the default instead of
 * replacing it.
 */
import { StyleSheet, type TouchableOpacityProps } from 'react-native';
import { BundledPicture } from '../../platform/BundledPicture';
import { startPictures } from '../pictures/startPictures';
import { Touchable } from './Touchable';

interface Props extends TouchableOpacityProps {
  /** Size of the cross. */
  size?: number;
  source?: 'Delete' | 'DeleteSmall' | 'DeleteWhite' | 'DailyCheckInClose';
}

/** A cross that closes a modal. For other actions, set `accessibilityLabel`. */
export const CloseButton = ({
  size = 20,
  source = 'DeleteSmall',
  style,
  ...touchableProps
}: Props) => (
  <Touchable accessibilityLabel="닫기" {...touchableProps} style={[styles.button, style]}>
    <BundledPicture source={startPictures[source]} style={{ width: size, height: size }} />
  </Touchable>
);

/**
 * The default cross of 20 leaves 12 of touchable space on each side.
 */
const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
