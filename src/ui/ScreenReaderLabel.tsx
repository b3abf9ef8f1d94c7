import { View, type ViewProps } from 'react-native';

interface Props extends ViewProps {
  text: string;
}

/**
 * Is read as this text, whatever it holds. An `accessible` view would do so too, but Android leaves that out when it reads
 * the button around it. And where a view draws nothing itself, Android has none that could keep the text, unless told to.
 */
export const ScreenReaderLabel = ({ text, ...props }: Props) => (
  <View accessibilityLabel={text} accessibilityRole="text" collapsable={false} {...props} />
);
