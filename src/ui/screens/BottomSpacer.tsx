import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BottomBarStore } from './BottomBar';

/** Space below scrolled content, so that floating elements don't cover its end. */
export const BottomSpacer = observer(function BottomSpacer() {
  const { floating, bar } = BottomBarStore;
  const height = floating.height - bar.height;
  return height > 0 && <View style={{ height }} />;
});
