import type { Books } from './books/createBooks';
import { Content, type Feature, Refusal, userOf } from './server/Backend';
import { newId } from './server/newId';

/** Other kinds can carry scripts, and a browser must not look for them in these either. */
const pictureTypes = ['image/png', 'image/jpeg', 'image/webp'];
const asDeclared = { 'x-content-type-options': 'nosniff' };

/** The pictures that users upload of themselves. */
export function profilePhotos({ profilePhotos: photos }: Books): Feature {
  return {
    rest: {
      'POST /backend/users/profiles/images': async (call) => {
        const user = userOf(call);
        const { image } = call.body;
        if (!(image instanceof File) || !pictureTypes.includes(image.type)) throw new Refusal(400);
        const _id = newId();
        const bytes = Buffer.from(await image.arrayBuffer());
        photos.set(_id, new Content(image.type, bytes, asDeclared));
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
