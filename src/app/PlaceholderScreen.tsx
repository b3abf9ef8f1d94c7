import { useNavigation, useRoute } from '@react-navigation/native';
import { ScreenMessage } from '../ui/ScreenMessage';

/** Shown for a route whose screen is not built yet. */
export function PlaceholderScreen() {
  const navigation = useNavigation();
  const { name } = useRoute();
  return (
    <ScreenMessage
      title="준비 중인 화면이에요"
      text={name}
      buttons={
        navigation.canGoBack() ? [{ text: '돌아가기', onPress: () => navigation.goBack() }] : []
      }
    />
  );
}
