/*
 * Accepts uploaded photos, keeps them in the database as finished responses and serves them by id.
 * `savePhotos` returns the URLs, whose path must match the GET route below. The profile route
 * stores such a URL on the user.
 */
import type { Database } from '../database/createDatabase';
import { type Feature, HttpError, RawResponse, requireUser } from '../server/Feature';
import { newId } from '../server/newId';

/** No SVG, because it can contain scripts. */
const pictureTypes = ['image/png', 'image/jpeg', 'image/webp'];
/**
 * Makes browsers keep to the stored type instead of guessing one from the bytes.
 */
const noSniffHeaders = { 'x-content-type-options': 'nosniff' };

export async function savePhotos(
  { uploadedPhotos }: Database,
  sent: unknown,
  origin: string,
): Promise<string[]> {
  // Accepts nothing, one file or a list, and always gives a flat list. One unsuitable file rejects
  // them all before any is stored.
  const files = [sent ?? []].flat();
  if (files.some((file) => !(file instanceof File && pictureTypes.includes(file.type))))
    throw new HttpError(400);
  return Promise.all(
    (files as File[]).map(async (file) => {
      const _id = newId();
      const bytes = Buffer.from(await file.arrayBuffer());
      uploadedPhotos.set(_id, new RawResponse(file.type, bytes, noSniffHeaders));
      return `${origin}/web/photos/${_id}`;
    }),
  );
}

export const uploadedPhotoFeature = (database: Database): Feature => ({
  rest: {
    'POST /backend/users/profiles/images': async (request) => {
      const user = requireUser(request);
      const [photoUrl] = await savePhotos(database, request.body.image, request.origin);
      // An upload without files passes `savePhotos` with an empty list, so it is refused here.
      if (!photoUrl) throw new HttpError(400);
      user.userImageUri = photoUrl;
      return { status: 200, data: { s3Uri: photoUrl } };
    },
    'GET /web/photos/:_id': ({ params }) => {
      const photo = database.uploadedPhotos.get(params._id!);
      if (!photo) throw new HttpError(404);
      return photo;
    },
  },
});
