import type { Books } from '../books/createBooks';
import { Content, type Feature, Refusal, userOf } from '../server/Backend';
import { newId } from '../server/newId';

/** Other kinds can carry scripts, and a browser must not look for one in these either. */
const pictureTypes = ['image/png', 'image/jpeg', 'image/webp'];
const asDeclared = { 'x-content-type-options': 'nosniff' };

/** Keeps the pictures of a form, one or several, and gives their addresses. */
export async function keepPhotos(
  { uploadedPhotos }: Books,
  sent: unknown,
  origin: string,
): Promise<string[]> {
  const files = [sent ?? []].flat();
  if (files.some((file) => !(file instanceof File && pictureTypes.includes(file.type))))
    throw new Refusal(400);
  return Promise.all(
    (files as File[]).map(async (file) => {
      const _id = newId();
      const bytes = Buffer.from(await file.arrayBuffer());
      uploadedPhotos.set(_id, new Content(file.type, bytes, asDeclared));
      return `${origin}/web/photos/${_id}`;
    }),
  );
}

/** The pictures that users upload. */
export const uploadedPhotos = (books: Books): Feature => ({
  rest: {
    'POST /backend/users/profiles/images': async (call) => {
      const user = userOf(call);
      const [address] = await keepPhotos(books, call.body.image, call.origin);
      if (!address) throw new Refusal(400);
      user.userImageUri = address;
      return { status: 200, data: { s3Uri: address } };
    },
    'GET /web/photos/:_id': ({ params }) => {
      const photo = books.uploadedPhotos.get(params._id!);
      if (!photo) throw new Refusal(404);
      return photo;
    },
  },
});
