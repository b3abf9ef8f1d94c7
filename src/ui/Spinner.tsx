import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

/** Turns where something is being done. In the place of a button's words it is the button's name. */
export const Spinner = (props: ActivityIndicatorProps) => (
  <ActivityIndicator accessibilityLabel="처리 중" {...props} />
);
