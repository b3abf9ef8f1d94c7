import { describeEncodedPhoto, jpegQuality, maxEdge } from './photoEncoding';
import type * as Android from './photoPicker';

export const pickPhotos: typeof Android.pickPhotos = ({ multiple } = {}) =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    input.multiple = Boolean(multiple);
    input.addEventListener('cancel', () => resolve([]));
    input.addEventListener('change', () =>
      resolve(
        Array.from(input.files ?? []).map((file) => ({
          mime: file.type,
          sourceUri: URL.createObjectURL(file),
          filename: file.name,
        })),
      ),
    );
    input.click();
  });

export const preparePhoto: typeof Android.preparePhoto = async (photo) => {
  try {
    const file = await (await fetch(photo.sourceUri)).blob();
    // `createImageBitmap` also turns the photo upright.
    const bitmap = await createImageBitmap(file);
    const scale = Math.min(1, maxEdge / Math.max(bitmap.width, bitmap.height));
    const canvas = document.createElement('canvas');
    canvas.width = Math.round(bitmap.width * scale);
    canvas.height = Math.round(bitmap.height * scale);
    const context = canvas.getContext('2d')!;
    context.fillStyle = 'white';
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.drawImage(bitmap, 0, 0, canvas.width, canvas.height);
    bitmap.close();
    const blob = await new Promise<Blob | null>((resolve) =>
      canvas.toBlob(resolve, 'image/jpeg', jpegQuality),
    );
    if (!blob) return undefined;
    URL.revokeObjectURL(photo.sourceUri);
    return describeEncodedPhoto('jpeg', photo, URL.createObjectURL(blob));
  } catch {
    return undefined;
  }
};
