import { TouchableOpacity, type TouchableOpacityProps, View } from 'react-native';

/**
 * `aria-busy` needs an `accessibilityLabel`. Without one, screen readers announce only "busy", even after the button is
 * no longer busy.
 */
type Props = TouchableOpacityProps & ({ accessibilityLabel: string } | { 'aria-busy'?: undefined });

/**
 * The base of the app's buttons. Without `onPress`, it is a plain `View`, which screen readers don't announce as a
 * button. If it contains other buttons, set `accessibilityRole` to "none". Otherwise, screen readers can't reach the
 * inner buttons.
 */
export function Touchable(props: Props) {
  return props.onPress ? (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.7}
      // In a browser, the Tab key would otherwise skip an element that got the focus back from a dialog.
      {...(!props.disabled && { tabIndex: 0 })}
      {...props}
    />
  ) : (
    <View style={props.style} onLayout={props.onLayout} testID={props.testID}>
      {props.children}
    </View>
  );
}
