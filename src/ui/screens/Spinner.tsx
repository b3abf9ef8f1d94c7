import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

/** A loading indicator with a label for screen readers. */
export const Spinner = (props: ActivityIndicatorProps) => (
  <ActivityIndicator accessibilityLabel="처리 중" {...props} />
);
