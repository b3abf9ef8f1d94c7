import { filterReadableImages } from './formImages';
import { uploadPhoto } from './uploadPhoto';

test('a photo that no longer exists on the device is not uploaded', async () => {
  const picture = { sourceUri: 'file:///gone.jpg', mime: 'image/jpeg', filename: 'gone.jpg' };
  // On Android, `fetch` returns this response if the file doesn't exist.
  const fetchSpy = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response('File not found', { status: 404 }));
  expect(await uploadPhoto('backendUrl', '/pictures', picture)).toBeUndefined();
  expect(fetchSpy.mock.calls).toEqual([[picture.sourceUri]]);
  expect(await filterReadableImages([picture])).toEqual([]);
});
