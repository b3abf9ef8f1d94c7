import type { PickedImage } from '../net/records/PickedImage';
import { sendProfilePhoto } from '../net/sendProfilePhoto';
import { UserStore } from '../stores/UserStore';

/** Gives the new member the picture chosen on the form. Without it the sign-up stands all the same. */
export async function registerPhoto(photo: PickedImage): Promise<void> {
  const answer = await sendProfilePhoto(photo);
  // The others in an open meet-up see it by its stored address.
  if (answer?.status === 200 && answer.data && UserStore.userInfo.meetUpInfo?._id)
    UserStore.setUserImageUri(answer.data.s3Uri);
}
