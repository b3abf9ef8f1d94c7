import type { BaseUrlKey } from '../config/AppConfig';
import { addImages } from './addImages';
import type { PickedImage } from './records/PickedImage';
import { bodyOf, type ServiceResponse, service } from './service';

/** Sends one picture as a form. Gives nothing when that fails, also when the device can no longer read the picture. */
export function uploadPhoto<Data>(
  base: BaseUrlKey,
  path: string,
  picture: PickedImage,
  fields: Record<string, string> = { name: 'Image Upload' },
) {
  const sendForm = async () => {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    await addImages(form, [picture]);
    return service(base).send('POST', path, form);
  };
  return bodyOf<ServiceResponse<Data>>(sendForm());
}
