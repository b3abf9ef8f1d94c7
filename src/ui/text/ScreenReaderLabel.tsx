import { View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  text: string;
}

/**
 * Screen readers read `text` instead of the content. Don't set `accessible`: in a button, TalkBack would then ignore
 * `text`.
 */
export const ScreenReaderLabel = ({ text, ...props }: Props) => (
  <View accessibilityLabel={text} accessibilityRole="text" collapsable={false} {...props} />
);
