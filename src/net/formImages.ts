import type { PickedImage } from './records/PickedImage';

/** Throws an error for a missing file. `fetch` only returns a 404 with a text, which would be uploaded as the image. */
async function openFile({ sourceUri }: PickedImage) {
  const file = await fetch(sourceUri);
  if (!file.ok) throw new Error('The picture no longer exists on the device.');
  return file;
}

export async function appendImagesToForm(
  form: FormData,
  images: readonly PickedImage[],
): Promise<void> {
  for (const image of images) {
    const file = await (await openFile(image)).blob();
    form.append('image', file.slice(0, file.size, image.mime), image.filename);
  }
}

/** Leaves out images that the phone has deleted in the meantime. */
export async function filterReadableImages(images: readonly PickedImage[]): Promise<PickedImage[]> {
  const readableImages: PickedImage[] = [];
  // One image at a time, to save memory.
  for (const image of images) if (await openFile(image).catch(() => {})) readableImages.push(image);
  return readableImages;
}
