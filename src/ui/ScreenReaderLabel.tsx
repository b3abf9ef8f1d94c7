import { View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  text: string;
}

/**
 * Makes screen readers read `text` instead of the content. Don't set `accessible`, because TalkBack would then skip the
 * text inside a button. Without `collapsable={false}`, React Native would remove a view that draws nothing.
 */
export const ScreenReaderLabel = ({ text, ...props }: Props) => (
  <View accessibilityLabel={text} accessibilityRole="text" collapsable={false} {...props} />
);
