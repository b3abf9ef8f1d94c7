import { filterReadableImages } from './formImages';
import { uploadPhoto } from './uploadPhoto';

test('a picture that is gone from the device is a failure like any other', async () => {
  const picture = { sourceUri: 'file:///gone.jpg', mime: 'image/jpeg', filename: 'gone.jpg' };
  // So a phone answers. Whatever else is asked for would be the picture on its way.
  const fetchSpy = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response('File not found', { status: 404 }));
  expect(await uploadPhoto('backendUrl', '/pictures', picture)).toBeUndefined();
  expect(fetchSpy.mock.calls).toEqual([[picture.sourceUri]]);
  expect(await filterReadableImages([picture])).toEqual([]);
});
