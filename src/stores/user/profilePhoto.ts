import type { PickedImage } from '../../net/records/PickedImage';
import { uploadProfilePhoto } from '../../net/uploadProfilePhoto';
import { byReference, createStore } from '../createStore';
import { ifSameSession } from '../sync/ifSameSession';
import { confirmOrRollBack } from './confirmOrRollBack';
import { setUserImageUri } from './userRecord';
import { userState } from './userState';

interface ChosenPhoto {
  /** On this device. */
  uri: string;
  userId: string;
  /** The remote picture whose place it takes. */
  replacedUri?: string;
}
const choice = createStore({ photo: byReference<ChosenPhoto | undefined>(undefined) });

/**
 * The user's own picture for their own eyes: a chosen one shows before it is stored. Others get `userImageUri`, which
 * everybody can read.
 */
export function getProfilePhotoUri(): string | undefined {
  const { _id, userImageUri } = userState.userInfo;
  const { photo } = choice;
  const isPreviewCurrent = photo?.userId === _id && photo.replacedUri === userImageUri;
  return isPreviewCurrent ? photo.uri : userImageUri;
}

/** Until the user's record names another picture than now. */
export function previewProfilePhoto(uri: string) {
  const { _id, userImageUri } = userState.userInfo;
  choice.setPhoto({ uri, userId: _id, replacedUri: userImageUri });
}

/** Makes a picture the user's own, and answers whether it is. It shows at once, unless the backend refuses it. */
export async function saveProfilePhoto(photo: PickedImage): Promise<boolean> {
  const previousUri = userState.userInfo.userImageUri;
  previewProfilePhoto(photo.sourceUri);
  const upload = ifSameSession(uploadProfilePhoto(photo));
  const isAccepted = await confirmOrRollBack(
    upload,
    () => userState.userInfo.userImageUri !== previousUri,
    () => {
      // The next picture may have been chosen meanwhile.
      if (choice.photo?.uri === photo.sourceUri) choice.setPhoto(undefined);
    },
    200,
  );
  const storedUri = (await upload)?.data?.s3Uri;
  if (isAccepted && storedUri) setUserImageUri(storedUri);
  return isAccepted;
}
