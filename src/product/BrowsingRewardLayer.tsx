import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BrowsingRewardBanner } from '../home/BrowsingRewardBanner';
import { useScreenBrowsingRewardHandler } from '../home/ScreenBrowsingRewardProvider';

/** Counts down over the page what is left of the reward for browsing. */
export function BrowsingRewardLayer() {
  const { top } = useSafeAreaInsets();
  const { isScrolling } = useScreenBrowsingRewardHandler();
  return (
    <BrowsingRewardBanner
      isScrolling={isScrolling}
      renderWrapper={(banner) => <View style={[styles.layer, { top: top + 14 }]}>{banner}</View>}
    />
  );
}

const styles = StyleSheet.create({
  layer: { pointerEvents: 'none', position: 'absolute', right: 0, left: 0 },
});
