import { addImages } from '../net/addImages';
import type { PickedImage } from '../net/records/PickedImage';
import { service } from '../net/service';
import { UserStore } from '../stores/UserStore';

/** Gives the new member the picture chosen on the form. Without it the sign-up stands all the same. */
export async function uploadProfilePhoto(photo: PickedImage): Promise<void> {
  const form = new FormData();
  form.append('name', 'Image Upload');
  await addImages(form, [photo]);
  const answer = await service('backendUrl').post<{ s3Uri: string }>(
    '/users/profiles/images',
    form,
  );
  // The others in an open meet-up see it by its stored address.
  if (answer?.status === 200 && answer.data && UserStore.userInfo.meetUpInfo?._id)
    UserStore.setUserImageUri(answer.data.s3Uri);
}
