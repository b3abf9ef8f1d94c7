import { Image, type ImageProps } from 'expo-image';
import { usePictureRetry } from '../../platform/usePictureRetry';

interface Props extends Omit<ImageProps, 'blurRadius' | 'source'> {
  /** A URL or a bundled image. */
  source: string | number;
  size?: number;
  borderRadius?: number;
  blurRadius?: number | null;
}

/** A profile image that doesn't shrink in a narrow row. */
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
      // No label by default, because the name is usually next to the image.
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
