import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

/**
 * Shows that something is in progress. If a spinner replaces the text of a button, screen readers read the spinner's
 * label as the button's name.
 */
export const Spinner = (props: ActivityIndicatorProps) => (
  <ActivityIndicator accessibilityLabel="처리 중" {...props} />
);
