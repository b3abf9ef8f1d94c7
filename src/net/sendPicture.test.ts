import { sendPicture } from './sendPicture';

test('a picture that is gone from the device is a failure like any other', async () => {
  const picture = { sourceUri: 'file:///gone.jpg', mime: 'image/jpeg', filename: 'gone.jpg' };
  expect(await sendPicture('backendUrl', '/pictures', picture)).toBeUndefined();
});
