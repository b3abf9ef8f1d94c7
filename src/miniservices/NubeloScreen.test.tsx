import { NubeloScreen } from './NubeloScreen';
import { openService } from './serviceInTest';

test('reports location permissions as missing until the page requests them', async () => {
  const page = openService('NubeloScreen', NubeloScreen, { path: '/nubelo/home' });
  await page.sendMessage({ type: 'ready' });
  const initMessage = page.receivedMessages.find(({ type }) => type === 'init')!;
  expect(initMessage.payload).toMatchObject({
    locationPermission: false,
    backgroundLocationPermission: false,
  });
});
