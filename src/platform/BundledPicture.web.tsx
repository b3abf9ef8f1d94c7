import { StyleSheet, View } from 'react-native';
import type * as Android from './BundledPicture';

// A plain `<img>`, because image components from libraries stay empty for a frame on mount.
export const BundledPicture: typeof Android.BundledPicture = ({ source, style, alt }) => (
  <View style={[styles.box, style]}>
    <img
      alt={alt ?? ''}
      src={String(source)}
      style={{ width: '100%', height: '100%', objectFit: 'cover' }}
    />
  </View>
);

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
