/** In pixels. Enough for any phone's screen. */
export const longestEdge = 1600;
/** From 0 to 1. */
export const jpegQuality = 0.85;

/** A picked picture that has been written anew, as a JPEG. */
export const asJpeg = <Photo extends { filename: string }>(photo: Photo, sourceUri: string) => ({
  ...photo,
  mime: 'image/jpeg',
  sourceUri,
  filename: `${photo.filename.replace(/\.\w+$/, '')}.jpg`,
});
