import { useRoute } from '@react-navigation/native';
import { ScreenMessage } from '../ui/ScreenMessage';

/** Shown for a route whose screen is not built yet. */
export const PlaceholderScreen = () => (
  <ScreenMessage title="준비 중인 화면이에요" text={useRoute().name} />
);
