import { ScrollView, type ScrollViewProps } from 'react-native';
import { BottomSpacer } from './BottomSpacer';

/** A `ScrollView` that fills a screen, with space at its end for floating elements. */
export const ScreenScrollView = ({ children, ...props }: ScrollViewProps) => (
  <ScrollView {...props}>
    {children}
    <BottomSpacer />
  </ScrollView>
);
