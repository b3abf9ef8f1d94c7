import { addImages } from './addImages';
import type { PickedImage } from './records/PickedImage';
import { service } from './service';

/** Makes a picture the user's own. The answer holds its stored address. */
export async function sendProfilePhoto(photo: PickedImage) {
  const form = new FormData();
  form.append('name', 'Image Upload');
  await addImages(form, [photo]);
  return service('backendUrl').post<{ s3Uri: string }>('/users/profiles/images', form);
}
