import { StyleSheet, View } from 'react-native';
import { InView } from '../visibility/InView';

interface Props {
  loadedCount: number;
  /** Distance from the end of the list at which the next page is requested. */
  preloadDistance: number;
  /** Called repeatedly while the user scrolls near the end. */
  onReached: () => void;
}

/**
 * Requests the next page of a list when the user scrolls near the end. The marker is as high as `preloadDistance`,
 * because a fast scroll would skip a small marker.
 */
export const LoadMoreMarker = ({ loadedCount, preloadDistance, onReached }: Props) => (
  <View pointerEvents="none">
    <InView
      intersectRatio={0}
      key={loadedCount}
      onInView={onReached}
      style={[styles.marker, { top: -preloadDistance, height: preloadDistance }]}
    />
  </View>
);

const styles = StyleSheet.create({ marker: { position: 'absolute', width: 1 } });
