import type { PickedImage } from './records/PickedImage';
import { uploadPhoto } from './uploadPhoto';

/** Makes a picture the user's own. The answer holds its stored address. */
export const uploadProfilePhoto = (photo: PickedImage) =>
  uploadPhoto<{ s3Uri: string }>('backendUrl', '/users/profiles/images', photo);
