import type { BaseUrlKey } from '../config/AppConfig';
import { appendImagesToForm } from './formImages';
import type { PickedImage } from './records/PickedImage';
import { bodyOf, createServiceClient, type ServiceResponse } from './service';

/** Returns `undefined` if the photo can't be sent, for example because the file no longer exists. */
export function uploadPhoto<Data>(
  base: BaseUrlKey,
  path: string,
  picture: PickedImage,
  fields: Record<string, string> = { name: 'Image Upload' },
) {
  const sendForm = async () => {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    await appendImagesToForm(form, [picture]);
    return createServiceClient(base).send('POST', path, form);
  };
  return bodyOf<ServiceResponse<Data>>(sendForm());
}
