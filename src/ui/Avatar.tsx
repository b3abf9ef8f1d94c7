import { Image, type ImageProps } from 'expo-image';
import { usePictureRetry } from '../platform/usePictureRetry';

interface Props extends Omit<ImageProps, 'blurRadius' | 'source'> {
  /** An address, or what `require` gives for a bundled picture. */
  source: string | number;
  size?: number;
  /** A circle unless given. */
  borderRadius?: number;
  /** 5 hides a face. */
  blurRadius?: number | null;
}

/** One person's picture. It keeps its size in any row. */
export function Avatar({
  size = 24,
  borderRadius = size / 2,
  blurRadius,
  source,
  style,
  ...imageProps
}: Props) {
  const { hasFailed, onError } = usePictureRetry(typeof source === 'string' ? source : undefined);
  return (
    <Image
      // The person's name stands beside it.
      accessibilityLabel=""
      {...imageProps}
      blurRadius={blurRadius ?? undefined}
      onError={onError}
      source={hasFailed ? undefined : source}
      style={[
        { borderWidth: 1, borderColor: 'rgba(189, 189, 189, 0.5)' },
        style,
        {
          width: size,
          minWidth: size,
          maxWidth: size,
          height: size,
          minHeight: size,
          maxHeight: size,
          borderRadius,
        },
      ]}
    />
  );
}
