import type { PickedImage } from './records/PickedImage';
import { uploadPhoto } from './uploadPhoto';

export const uploadProfilePhoto = (photo: PickedImage) =>
  uploadPhoto<{ s3Uri: string }>('backendUrl', '/users/profiles/images', photo);
