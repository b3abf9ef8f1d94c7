import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BottomBarStore } from './BottomBar';

/** Stands below the last row of what scrolls, so that nothing stays covered by what floats over the screen. */
export const RoomAtEnd = observer(function RoomAtEnd() {
  const { floating, bar } = BottomBarStore;
  return <View style={{ height: Math.max(0, floating.height - bar.height) }} />;
});
