/*
 * Stores uploaded pictures under new ids in the shared `books.uploadedPhotos` and serves them
 * again. `keepPhotos` returns addresses that end in such an id, which the GET route looks up.
 */
import type { Books } from './books/createBooks';
import { Content, type Feature, Refusal, userOf } from './server/Backend';
import { newId } from './server/newId';

/** Keeps the pictures of a form, one or several, and gives their addresses. */
export async function keepPhotos(
  { uploadedPhotos }: Books,
  sent: unknown,
  origin: string,
): Promise<string[]> {
  // A missing value becomes an empty list and a single file a list of one.
  const files = [sent ?? []].flat();
  // Checks all files before storing the first, so a refused form leaves nothing behind.
  if (files.some((file) => !(file instanceof File && file.type.startsWith('image/'))))
    throw new Refusal(400);
  return Promise.all(
    (files as File[]).map(async (file) => {
      const _id = newId();
      uploadedPhotos.set(_id, new Content(file.type, Buffer.from(await file.arrayBuffer())));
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
      // `keepPhotos` accepts an empty form, but a profile picture needs a file.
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
