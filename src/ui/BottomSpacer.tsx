import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BottomBarStore } from './BottomBar';

/** Stands below the last row of what scrolls, so that nothing stays covered by what floats over the screen. */
export const BottomSpacer = observer(function RoomAtEnd() {
  const { floating, bar } = BottomBarStore;
  const height = floating.height - bar.height;
  return height > 0 && <View style={{ height }} />;
});
