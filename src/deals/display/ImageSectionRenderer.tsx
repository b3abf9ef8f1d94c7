/*
 * Draws an image section as a box that its picture fills. The box carries the size, colour, border
 * and corner radii, and its hidden overflow is what cuts the picture to the rounded corners.
 */
import { View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { RemotePicture } from '../../platform/RemotePicture';
import { resize } from '../../ui/pictures/resize';
import type { ImageSectionRenderer_ImageSection$key } from './__generated__/ImageSectionRenderer_ImageSection.graphql';

export function ImageSectionRenderer({
  sectionRef,
}: {
  sectionRef: ImageSectionRenderer_ImageSection$key;
}) {
  const image = useFragment(
    graphql`
      fragment ImageSectionRenderer_ImageSection on ImageSection {
        alt
        backgroundColor
        borderColor
        borderRadius {
          bottomLeft
          bottomRight
          topLeft
          topRight
        }
        borderWidth
        fullWidth
        url
        imgHeight: height
        imgWidth: width
      }
    `,
    sectionRef,
  );
  const { alt, borderRadius, imgHeight, imgWidth } = image;
  // A full-width image gets its height from the aspect ratio: 800 by 400 gives 2, so the box is
  // 180 high in a parent that is 360 wide. If a dimension is null or 0, the ratio is 1, a square,
  // which also avoids a division by zero. Other images use the given sizes, and a null size is
  // left to the layout.
  const size = image.fullWidth
    ? ({ width: '100%', aspectRatio: imgWidth && imgHeight ? imgWidth / imgHeight : 1 } as const)
    : { width: imgWidth ?? undefined, height: imgHeight ?? undefined };
  return (
    <View
      style={{
        ...size,
        overflow: 'hidden',
        backgroundColor: image.backgroundColor ?? 'transparent',
        borderColor: image.borderColor ?? undefined,
        borderWidth: image.borderWidth ?? undefined,
        borderTopLeftRadius: borderRadius?.topLeft ?? undefined,
        borderTopRightRadius: borderRadius?.topRight ?? undefined,
        borderBottomLeftRadius: borderRadius?.bottomLeft ?? undefined,
        borderBottomRightRadius: borderRadius?.bottomRight ?? undefined,
      }}
    >
      <RemotePicture
        alt={alt ?? undefined}
        style={{ width: '100%', height: '100%' }}
        uri={resize(image.url)}
      />
    </View>
  );
}
