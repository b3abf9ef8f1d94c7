import type { PickedImage } from './records/PickedImage';

/** Adds each picture to a form as a file, read from where it lies on the device. */
export async function addImages(form: FormData, images: readonly PickedImage[]): Promise<void> {
  for (const { sourceUri, mime, filename } of images) {
    const file = await (await fetch(sourceUri)).blob();
    form.append('image', file.slice(0, file.size, mime), filename);
  }
}

/** Those that can still be read: a phone clears away picked ones as it likes, and a page takes its own along. */
export async function imagesLeft(images: readonly PickedImage[]): Promise<PickedImage[]> {
  const left: PickedImage[] = [];
  // One by one: a few large ones together would fill a small phone's memory.
  for (const image of images) if (await fetch(image.sourceUri).catch(() => {})) left.push(image);
  return left;
}
