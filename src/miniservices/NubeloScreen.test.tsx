/*
 * Opens the service on a path, sends `ready`, and finds the `init` answer by its type, since its
 * position among the received messages isn't fixed.
 */
import { NubeloScreen } from './NubeloScreen';
import { openService } from './serviceInTest';

test('the `init` message reports the location permissions as missing, even if they are granted', async () => {
  const page = openService('NubeloScreen', NubeloScreen, { path: '/nubelo/home' });
  await page.sendMessage({ type: 'ready' });
  const initMessage = page.receivedMessages.find(({ type }) => type === 'init')!;
  expect(initMessage.payload).toMatchObject({
    locationPermission: false,
    backgroundLocationPermission: false,
  });
});
