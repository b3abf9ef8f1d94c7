/*
 * Shows one of two close pictures in a touch area of fixed size. `size` changes only the picture.
 */
import { StyleSheet, type TouchableOpacityProps } from 'react-native';
import { ImageManager } from '../pictures/ImageManager';
import { Touchable } from './Touchable';

interface Props extends Pick<TouchableOpacityProps, 'onPress' | 'style'> {
  source: 'GrovioModalCloseButton' | 'GifticonModalCloseButton';
  size: number;
}

/** The round close button at the corner of a notice. */
export const RoundCloseButton = ({ source, size, style, onPress }: Props) => (
  <Touchable accessibilityLabel="닫기" onPress={onPress} style={[styles.button, style]}>
    <ImageManager size={size} source={source} />
  </Touchable>
);

/**
 * `style` is applied after this, so a caller can add a position without losing the 44 by 44 area.
 */
const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
