import { filterReadableImages } from './formImages';
import { uploadPhoto } from './uploadPhoto';

test('a photo that no longer exists on the device is not uploaded, and the result is undefined', async () => {
  const picture = { sourceUri: 'file:///gone.jpg', mime: 'image/jpeg', filename: 'gone.jpg' };
  // The response that phones return for a missing file. Any other call of `fetch` would be the upload.
  const fetchSpy = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response('File not found', { status: 404 }));
  expect(await uploadPhoto('backendUrl', '/pictures', picture)).toBeUndefined();
  expect(fetchSpy.mock.calls).toEqual([[picture.sourceUri]]);
  expect(await filterReadableImages([picture])).toEqual([]);
});
