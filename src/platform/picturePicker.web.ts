import type * as Android from './picturePicker';

export const pickPictures: typeof Android.pickPictures = ({ multiple, maxFiles } = {}) =>
  new Promise((done) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    input.multiple = Boolean(multiple);
    input.addEventListener('cancel', () => done([]));
    input.addEventListener('change', () =>
      done(
        Array.from(input.files ?? [])
          .slice(0, maxFiles)
          .map((file) => ({
            mime: file.type,
            sourceUri: URL.createObjectURL(file),
            filename: file.name,
          })),
      ),
    );
    input.click();
  });
