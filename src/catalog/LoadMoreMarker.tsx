import { StyleSheet, View } from 'react-native';
import { InView } from './InView';

interface Props {
  /** The end of what is loaded: each page gets a marker of its own. */
  endCursor: string | null;
  /** How far above the end of the list it stands, in points. */
  above: number;
  onReached: () => void;
}

/** Invisible, at the end of a paged list: asks for the next page before the user gets there. */
export const LoadMoreMarker = ({ endCursor, above, onReached }: Props) => (
  <View>
    <InView
      intersectRatio={0.1}
      key={endCursor}
      onInView={onReached}
      style={[styles.marker, { top: -above }]}
    />
  </View>
);

const styles = StyleSheet.create({ marker: { position: 'absolute', width: 1, height: 10 } });
