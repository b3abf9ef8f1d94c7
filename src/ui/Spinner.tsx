import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

/**
 * Shows that something is in progress. If it replaces the text of a button, screen readers use its label as the
 * button's name.
 */
export const Spinner = (props: ActivityIndicatorProps) => (
  <ActivityIndicator accessibilityLabel="처리 중" {...props} />
);
