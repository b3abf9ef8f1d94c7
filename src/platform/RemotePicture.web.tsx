import { StyleSheet, View } from 'react-native';
import { getSizeIndependentPictureKey } from './getSizeIndependentPictureKey';
import type * as Android from './RemotePicture';
import { usePictureRetry } from './usePictureRetry';

// A plain `<img>`, because `expo-image` stays empty for a frame on mount.
export const RemotePicture: typeof Android.RemotePicture = ({ uri, style, fit = 'cover', alt }) => {
  const { hasFailed, onError } = usePictureRetry(uri);
  const isMissing = !uri || hasFailed;
  return (
    <View style={[styles.box, isMissing && styles.missing, style as object]}>
      <img
        alt={alt ?? ''}
        decoding="async"
        draggable={false}
        key={uri && getSizeIndependentPictureKey(uri)}
        onError={onError}
        src={isMissing ? '/assets/assets/images/Icons/MissingPicture.png' : uri}
        style={{ width: '100%', height: '100%', objectFit: isMissing ? 'contain' : fit }}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  missing: { backgroundColor: '#F0F2F5' },
});
