import { NubeloScreen } from './NubeloScreen';
import { openService } from './serviceInTest';

test('a walk begins without the position, until its page asks for that', async () => {
  const page = openService('NubeloScreen', NubeloScreen, { path: '/nubelo/home' });
  await page.sendMessage({ type: 'ready' });
  const initMessage = page.receivedMessages.find(({ type }) => type === 'init')!;
  expect(initMessage.payload).toMatchObject({
    locationPermission: false,
    backgroundLocationPermission: false,
  });
});
