import { NubeloScreen } from './NubeloScreen';
import { openService } from './serviceInTest';

test('tells the page that the app has no permission to read the location', async () => {
  const page = openService('NubeloScreen', NubeloScreen, { path: '/nubelo/home' });
  await page.sendMessage({ type: 'ready' });
  const initMessage = page.receivedMessages.find(({ type }) => type === 'init')!;
  expect(initMessage.payload).toMatchObject({
    locationPermission: false,
    backgroundLocationPermission: false,
  });
});
