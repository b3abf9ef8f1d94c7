import { View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  text: string;
}

/**
 * Screen readers read `text` instead of the content. Don't set `accessible`, because TalkBack would then skip the text
 * inside a button.
 */
export const ScreenReaderLabel = ({ text, ...props }: Props) => (
  <View accessibilityLabel={text} accessibilityRole="text" collapsable={false} {...props} />
);
