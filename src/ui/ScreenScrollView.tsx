import { ScrollView, type ScrollViewProps } from 'react-native';
import { BottomSpacer } from './BottomSpacer';

/** For what fills a screen: nothing at its end stays covered by what floats there. */
export const ScreenScrollView = ({ children, ...props }: ScrollViewProps) => (
  <ScrollView {...props}>
    {children}
    <BottomSpacer />
  </ScrollView>
);
