import type { PickedImage } from './records/PickedImage';

/** A phone answers for a missing file as well, with a text that would be taken for the picture. */
async function openFile({ sourceUri }: PickedImage) {
  const file = await fetch(sourceUri);
  if (!file.ok) throw new Error('The picture is no longer on the device.');
  return file;
}

/** Adds each picture to a form as a file, read from where it lies on the device. */
export async function appendImagesToForm(
  form: FormData,
  images: readonly PickedImage[],
): Promise<void> {
  for (const image of images) {
    const file = await (await openFile(image)).blob();
    form.append('image', file.slice(0, file.size, image.mime), image.filename);
  }
}

/** Those that can still be read: a phone clears away picked ones as it likes, and a page takes its own along. */
export async function filterReadableImages(images: readonly PickedImage[]): Promise<PickedImage[]> {
  const readableImages: PickedImage[] = [];
  // One by one: a few large ones together would fill a small phone's memory.
  for (const image of images) if (await openFile(image).catch(() => {})) readableImages.push(image);
  return readableImages;
}
