import { TouchableOpacity, type TouchableOpacityProps, View } from 'react-native';

/**
 * `aria-busy` needs an `accessibilityLabel`. Without one, Android replaces the texts of the button with "busy" and
 * never restores them.
 */
type Props = TouchableOpacityProps & ({ accessibilityLabel: string } | { 'aria-busy'?: undefined });

/**
 * The base of the app's buttons. An `activeOpacity` of 1 turns off the fade while pressed. Without `onPress` it is a
 * plain `View`, so that screen readers announce no button that does nothing. If it contains other touchables, set
 * `accessibilityRole` to "none", because screen readers can't reach a button inside a button.
 */
export function Touchable(props: Props) {
  return props.onPress ? (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.7}
      // In a browser, the Tab key would otherwise skip the element that gets the focus back from a dialog.
      {...(!props.disabled && { tabIndex: 0 })}
      {...props}
    />
  ) : (
    <View style={props.style} onLayout={props.onLayout} testID={props.testID}>
      {props.children}
    </View>
  );
}
