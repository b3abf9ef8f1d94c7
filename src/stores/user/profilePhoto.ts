import type { PickedImage } from '../../net/records/PickedImage';
import { uploadProfilePhoto } from '../../net/uploadProfilePhoto';
import { byReference, createStore } from '../createStore';
import { ifSameSession } from '../sync/ifSameSession';
import { confirmOrRollBack } from './confirmOrRollBack';
import { setUserImageUri } from './userRecord';
import { userState } from './userState';

interface ChosenPhoto {
  /** The URI of the photo on this device. */
  uri: string;
  userId: string;
  /** The URL of the image that the photo replaces. */
  replacedUri?: string;
}
const choice = createStore({ photo: byReference<ChosenPhoto | undefined>(undefined) });

/**
 * Returns the user's own profile image. A newly chosen photo is shown before it is uploaded. To show this user's image
 * to others, use `userImageUri`, because they can't load the photo yet.
 */
export function getProfilePhotoUri(): string | undefined {
  const { _id, userImageUri } = userState.userInfo;
  const { photo } = choice;
  const isPreviewCurrent = photo?.userId === _id && photo.replacedUri === userImageUri;
  return isPreviewCurrent ? photo.uri : userImageUri;
}

/** Shows a photo to the user until their record contains a new image. */
export function previewProfilePhoto(uri: string) {
  const { _id, userImageUri } = userState.userInfo;
  choice.setPhoto({ uri, userId: _id, replacedUri: userImageUri });
}

/**
 * Uploads a photo as the user's profile image, and returns whether it was accepted. The photo is shown before the
 * upload, and removed if the backend refuses it.
 */
export async function saveProfilePhoto(photo: PickedImage): Promise<boolean> {
  const previousUri = userState.userInfo.userImageUri;
  previewProfilePhoto(photo.sourceUri);
  const upload = ifSameSession(uploadProfilePhoto(photo));
  const isAccepted = await confirmOrRollBack(
    upload,
    () => userState.userInfo.userImageUri !== previousUri,
    () => {
      // If the user has chosen another photo during the upload, that photo must stay.
      if (choice.photo?.uri === photo.sourceUri) choice.setPhoto(undefined);
    },
    200,
  );
  const storedUri = (await upload)?.data?.s3Uri;
  if (isAccepted && storedUri) setUserImageUri(storedUri);
  return isAccepted;
}
