import { Children, isValidElement, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface Props {
  gap: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A column with gaps between its children. Empty children get no gap. */
export function VerticalFlexGap({ gap, style, children }: Props) {
  return (
    <View style={[style, { flexDirection: 'column' }]}>
      {Children.toArray(children)
        .filter(Boolean)
        .map((child, index) => (
          // Uses the child's own key, so that a new child doesn't remount the others.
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
