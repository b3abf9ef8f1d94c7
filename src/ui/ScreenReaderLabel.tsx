import { View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  text: string;
}

/**
 * Makes screen readers read `text` instead of the content. Not `accessible`, because TalkBack would skip the label when
 * it reads a button that contains the label. `collapsable={false}` keeps the native view, which React Native removes if
 * it draws nothing.
 */
export const ScreenReaderLabel = ({ text, ...props }: Props) => (
  <View accessibilityLabel={text} accessibilityRole="text" collapsable={false} {...props} />
);
