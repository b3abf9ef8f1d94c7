import { jpegQuality, longestEdge, toEncodedPhoto } from './photoEncoding';
import type * as Android from './photoPicker';

export const pickPhotos: typeof Android.pickPhotos = ({ multiple } = {}) =>
  new Promise((done) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    input.multiple = Boolean(multiple);
    input.addEventListener('cancel', () => done([]));
    input.addEventListener('change', () =>
      done(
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
    // It is drawn the way up in which it was taken.
    const bitmap = await createImageBitmap(file);
    const scale = Math.min(1, longestEdge / Math.max(bitmap.width, bitmap.height));
    const canvas = document.createElement('canvas');
    canvas.width = Math.round(bitmap.width * scale);
    canvas.height = Math.round(bitmap.height * scale);
    const pen = canvas.getContext('2d')!;
    pen.fillStyle = 'white';
    pen.fillRect(0, 0, canvas.width, canvas.height);
    pen.drawImage(bitmap, 0, 0, canvas.width, canvas.height);
    bitmap.close();
    const small = await new Promise<Blob | null>((done) =>
      canvas.toBlob(done, 'image/jpeg', jpegQuality),
    );
    if (!small) return undefined;
    URL.revokeObjectURL(photo.sourceUri);
    return toEncodedPhoto('jpeg', photo, URL.createObjectURL(small));
  } catch {
    return undefined;
  }
};
