import type { PickedImage } from './records/PickedImage';

/** Adds each picture to a form as a file, read from where it lies on the device. */
export async function addImages(form: FormData, images: readonly PickedImage[]): Promise<void> {
  for (const { sourceUri, mime, filename } of images) {
    const file = await (await fetch(sourceUri)).blob();
    form.append('image', file.slice(0, file.size, mime), filename);
  }
}
