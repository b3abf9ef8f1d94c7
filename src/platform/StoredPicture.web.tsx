import { StyleSheet, View } from 'react-native';
import type * as Android from './StoredPicture';

// The library's picture view stays empty for a frame whenever it appears: cards would blink while scrolling.
export const StoredPicture: typeof Android.StoredPicture = ({ uri, style, fit = 'cover' }) => (
  <View style={[styles.box, style as object]}>
    {uri ? (
      <img
        alt=""
        decoding="async"
        draggable={false}
        key={uri}
        onError={({ currentTarget }) => {
          currentTarget.style.visibility = 'hidden';
        }}
        src={uri}
        style={{ width: '100%', height: '100%', objectFit: fit }}
      />
    ) : null}
  </View>
);

const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
