import type { PickedImage } from './records/PickedImage';

/** For a missing file `fetch` returns a 404 with a text on phones, which would be uploaded as the picture. */
async function openFile({ sourceUri }: PickedImage) {
  const file = await fetch(sourceUri);
  if (!file.ok) throw new Error('The picture no longer exists on the device.');
  return file;
}

/** Adds each picture to the form as a file. */
export async function appendImagesToForm(
  form: FormData,
  images: readonly PickedImage[],
): Promise<void> {
  for (const image of images) {
    const file = await (await openFile(image)).blob();
    form.append('image', file.slice(0, file.size, image.mime), image.filename);
  }
}

/**
 * Returns the pictures that still exist. Phones delete picked files at any time, and browsers when the page is closed.
 */
export async function filterReadableImages(images: readonly PickedImage[]): Promise<PickedImage[]> {
  const readableImages: PickedImage[] = [];
  // One after another: several large pictures at once could exceed a phone's memory.
  for (const image of images) if (await openFile(image).catch(() => {})) readableImages.push(image);
  return readableImages;
}
