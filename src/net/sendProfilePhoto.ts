import type { PickedImage } from './records/PickedImage';
import { sendPicture } from './sendPicture';

/** Makes a picture the user's own. The answer holds its stored address. */
export const sendProfilePhoto = (photo: PickedImage) =>
  sendPicture<{ s3Uri: string }>('backendUrl', '/users/profiles/images', photo);
