import { TouchableOpacity, type TouchableOpacityProps, View } from 'react-native';

/** Android writes "busy" over the texts of a button, and never takes it back. A label it leaves alone. */
type Props = TouchableOpacityProps & ({ accessibilityLabel: string } | { 'aria-busy'?: undefined });

/**
 * Everything that can be pressed. An `activeOpacity` of 1 shows no answer to the press. Without `onPress` it is a
 * plain view, so that a screen reader announces no button that does nothing. One that holds further touchables takes
 * the `accessibilityRole` "none": a button inside a button is out of a screen reader's reach.
 */
export function Touchable(props: Props) {
  return props.onPress ? (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.7}
      // In a browser, what a dialog gives the focus back to would otherwise be out of the Tab key's reach.
      {...(!props.disabled && { tabIndex: 0 })}
      {...props}
    />
  ) : (
    <View style={props.style} onLayout={props.onLayout} testID={props.testID}>
      {props.children}
    </View>
  );
}
