/*
 * Floats the reward banner over the top of a screen, using that screen's scrolling state.
 */
import { StyleSheet, View } from 'react-native';
import { BrowsingRewardBanner } from './BrowsingRewardBanner';
import { useScreenBrowsingRewardHandler } from './ScreenBrowsingRewardProvider';

export function BrowsingRewardLayer() {
  const { isScrolling } = useScreenBrowsingRewardHandler();
  return (
    <BrowsingRewardBanner
      isScrolling={isScrolling}
      renderWrapper={(banner) => <View style={styles.layer}>{banner}</View>}
    />
  );
}

/**
 * The layer spans the full width, so without `pointerEvents: 'none'` it would block touches beside
 * the pill.
 */
const styles = StyleSheet.create({
  layer: { pointerEvents: 'none', position: 'absolute', top: 14, right: 0, left: 0 },
});
