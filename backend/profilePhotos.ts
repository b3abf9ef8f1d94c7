import type { Books } from './books/createBooks';
import { Content, type Feature, Refusal, userOf } from './server/Backend';
import { newId } from './server/newId';

/** The pictures that users upload of themselves. */
export function profilePhotos({ profilePhotos: photos }: Books): Feature {
  return {
    rest: {
      'POST /backend/users/profiles/images': async (call) => {
        const user = userOf(call);
        const { image } = call.body;
        if (!(image instanceof File) || !image.type.startsWith('image/')) throw new Refusal(400);
        const _id = newId();
        photos.set(_id, new Content(image.type, Buffer.from(await image.arrayBuffer())));
        user.userImageUri = `${call.origin}/web/profile-photos/${_id}`;
        return { status: 200, data: { s3Uri: user.userImageUri } };
      },
      'GET /web/profile-photos/:_id': ({ params }) => {
        const photo = photos.get(params._id!);
        if (!photo) throw new Refusal(404);
        return photo;
      },
    },
  };
}
