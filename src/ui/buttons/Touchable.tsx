import { TouchableOpacity, type TouchableOpacityProps, View } from 'react-native';

/**
 * `aria-busy` requires an `accessibilityLabel`. Otherwise, screen readers announce only "busy", even after the button
 * is no longer busy.
 */
type Props = TouchableOpacityProps & ({ accessibilityLabel: string } | { 'aria-busy'?: undefined });

/**
 * The base of the app's buttons. For a button that contains other buttons, set `accessibilityRole` to "none", so that
 * screen readers can reach the inner buttons.
 */
export function Touchable(props: Props) {
  return props.onPress ? (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.7}
      // In a browser, the Tab key may skip elements without a `tabIndex`.
      {...(!props.disabled && { tabIndex: 0 })}
      {...props}
    />
  ) : (
    <View style={props.style} onLayout={props.onLayout} testID={props.testID}>
      {props.children}
    </View>
  );
}
