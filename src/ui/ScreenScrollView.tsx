import { ScrollView, type ScrollViewProps } from 'react-native';
import { RoomAtEnd } from './RoomAtEnd';

/** For what fills a screen: nothing at its end stays covered by what floats there. */
export const ScreenScrollView = ({ children, ...props }: ScrollViewProps) => (
  <ScrollView {...props}>
    {children}
    <RoomAtEnd />
  </ScrollView>
);
