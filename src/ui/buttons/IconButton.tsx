/*
 * Renders a pressable round button around a picture. `size` sets the circle and `iconSize` the
 * picture, independently of each other.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { ImageManager, type PictureName } from '../pictures/ImageManager';
import { Touchable } from './Touchable';

interface Props {
  source?: PictureName;
  accessibilityLabel?: string;
  onPress?: () => void;
  iconSize?: number;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** An icon in a circle. By default, the circle is dark and translucent. */
export function IconButton({
  source,
  accessibilityLabel,
  onPress,
  iconSize = 24,
  size = 32,
  style,
}: Props) {
  // The default `size` of 32 gets a radius of 16 and a `hitSlop` of 6 on each side, which makes
  // 44. `style` comes last, so it can replace the background.
  return (
    <Touchable
      accessibilityLabel={accessibilityLabel}
      activeOpacity={0.8}
      hitSlop={Math.max(0, (44 - size) / 2)}
      onPress={onPress}
      style={[
        {
          width: size,
          height: size,
          borderRadius: size / 2,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: '#00000088',
        },
        style,
      ]}
    >
      <ImageManager size={iconSize} source={source} />
    </Touchable>
  );
}
