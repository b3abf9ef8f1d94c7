import type { PickedImage } from './records/PickedImage';
import { uploadPhoto } from './uploadPhoto';

/** Uploads the user's profile photo. The response contains its URL. */
export const uploadProfilePhoto = (photo: PickedImage) =>
  uploadPhoto<{ s3Uri: string }>('backendUrl', '/users/profiles/images', photo);
