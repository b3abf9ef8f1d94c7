import { StyleSheet, View } from 'react-native';
import { StoredPicture } from '../platform/StoredPicture';
import { resize } from './resize';
import { WhiteText } from './WhiteText';

interface Props {
  source: string;
  /** Of the height to the width. */
  ratio: number;
}

/** A wide picture for which somebody has paid. */
export const SponsoredBanner = ({ source, ratio }: Props) => (
  <View style={styles.banner}>
    <StoredPicture style={{ width: '100%', aspectRatio: 1 / ratio }} uri={resize(source)} />
    <View style={styles.tag}>
      <WhiteText fontSize={11} text="sponsored" />
    </View>
  </View>
);

const styles = StyleSheet.create({
  banner: { backgroundColor: '#000' },
  tag: {
    position: 'absolute',
    right: 8,
    bottom: 8,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 4,
    // Darker than the picture may be light.
    backgroundColor: 'rgba(60, 64, 72, 0.8)',
  },
});
