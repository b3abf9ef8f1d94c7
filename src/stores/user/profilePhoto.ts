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
 * Returns the user's profile photo, which may be a file on this device. Other users can't load this file, so send them
 * `userImageUri` instead.
 */
export function getProfilePhotoUri(): string | undefined {
  const { _id, userImageUri } = userState.userInfo;
  const { photo } = choice;
  const isPreviewCurrent = photo?.userId === _id && photo.replacedUri === userImageUri;
  return isPreviewCurrent ? photo.uri : userImageUri;
}

/** Shows the chosen photo until the user's record has a new image. */
export function previewProfilePhoto(uri: string) {
  const { _id, userImageUri } = userState.userInfo;
  choice.setPhoto({ uri, userId: _id, replacedUri: userImageUri });
}

/** Returns whether the backend has accepted the photo. */
export async function saveProfilePhoto(photo: PickedImage): Promise<boolean> {
  const previousUri = userState.userInfo.userImageUri;
  previewProfilePhoto(photo.sourceUri);
  const upload = ifSameSession(uploadProfilePhoto(photo));
  const isAccepted = await confirmOrRollBack(
    upload,
    () => userState.userInfo.userImageUri !== previousUri,
    () => {
      // The user may have chosen another photo during the upload.
      if (choice.photo?.uri === photo.sourceUri) choice.setPhoto(undefined);
    },
    200,
  );
  const storedUri = (await upload)?.data?.s3Uri;
  if (isAccepted && storedUri) setUserImageUri(storedUri);
  return isAccepted;
}
