/** Maximum width and height of an uploaded photo, in pixels. Animated images can be larger. */
export const maxEdge = 1600;
/** From 0 to 1. */
export const jpegQuality = 0.85;

export const describeEncodedPhoto = <Photo extends { filename: string }>(
  kind: 'jpeg' | 'png',
  photo: Photo,
  sourceUri: string,
) => ({
  ...photo,
  mime: `image/${kind}`,
  sourceUri,
  filename: `${photo.filename.replace(/\.\w+$/, '')}.${kind === 'jpeg' ? 'jpg' : kind}`,
});
