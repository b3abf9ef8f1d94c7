import { StyleSheet, View } from 'react-native';
import { InView } from './InView';

interface Props {
  /** How much is loaded: each page gets a marker of its own. */
  loadedCount: number;
  /** How far above the end of the list it begins, in points. */
  preloadDistance: number;
  /** Called again and again while the user scrolls near the end. */
  onReached: () => void;
}

/**
 * Invisible, in the footer of a paged list: asks for the next page before the user gets there. It covers the whole way
 * to the end, because a quick hand would jump over a small one.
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
