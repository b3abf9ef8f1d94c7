import { useRoute } from '@react-navigation/native';
import { View } from 'react-native';
import { ScreenMessage } from '../ui/ScreenMessage';

/** Shown for a route whose screen is not built yet. Tests find out by its id which one was opened. */
export const PlaceholderScreen = () => (
  <View style={{ flex: 1 }} testID={useRoute().name}>
    <ScreenMessage title="준비 중인 화면이에요" text="조금만 기다려 주세요. 곧 만나실 수 있어요." />
  </View>
);
