import { Children, isValidElement, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface Props {
  gap: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A column with a gap between those children that draw something. */
export function VerticalFlexGap({ gap, style, children }: Props) {
  return (
    <View style={[style, { flexDirection: 'column' }]}>
      {Children.toArray(children)
        .filter(Boolean)
        .map((child, index) => (
          // By the child's own key, which counts absent neighbours: one that appears does not unmount the rest.
          <View
            key={isValidElement(child) ? child.key : index}
            style={{ marginTop: index ? gap : 0 }}
          >
            {child}
          </View>
        ))}
    </View>
  );
}
