import { discardServerError } from '../../net/discardServerError';
import type { PickedImage } from '../../net/records/PickedImage';
import { uploadProfilePhoto } from '../../net/uploadProfilePhoto';
import { AuthStore } from '../AuthStore';
import { byReference, createStore } from '../createStore';
import { refetchUserInfo } from './loadUserInfo';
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
  const { token } = AuthStore;
  const previousUri = userState.userInfo.userImageUri;
  previewProfilePhoto(photo.sourceUri);
  const response = await uploadProfilePhoto(photo);
  if (AuthStore.token !== token) return false;
  if (response?.status === 200) {
    if (response.data?.s3Uri) setUserImageUri(response.data.s3Uri);
    return true;
  }
  // After a lost response, the reloaded user record shows whether the photo was saved.
  const status = discardServerError(response) ? undefined : await refetchUserInfo();
  const isSaved = status === 200 && userState.userInfo.userImageUri !== previousUri;
  if (isSaved && AuthStore.token === token) return true;
  // The user may have chosen another photo during the upload.
  if (choice.photo?.uri === photo.sourceUri) choice.setPhoto(undefined);
  return false;
}
