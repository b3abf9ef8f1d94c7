/*
 * Checks how `ViralScreen` passes store changes on to its page. Both tests change a MobX store
 * while the screen is mounted and then read the messages the page received, so they cover the
 * reactions as well as the `ready` handler.
 */
import { act } from '@testing-library/react-native';
import { GameStore } from '../stores/GameStore';
import { ViralStore } from '../stores/ViralStore';
import { openService } from './serviceInTest';
import { ViralScreen } from './ViralScreen';

test('opens a gift once, when the page is ready', async () => {
  const page = openService('ViralScreen', ViralScreen);
  // Set before `ready`, so the gift has to wait in the store instead of being sent at once.
  act(() => ViralStore.setGiftBox({ id: 'gift' } as never));
  const gifts = () => page.types().filter((type) => type === 'openGiftBox').length;
  expect(gifts()).toBe(0);
  await page.sendMessage({ type: 'ready' });
  // The second `ready` must find the store empty; otherwise the gift would open again.
  await page.sendMessage({ type: 'ready' });
  expect(gifts()).toBe(1);
});

test('sends the selected free product to the page', async () => {
  const page = openService('ViralScreen', ViralScreen);
  await page.sendMessage({ type: 'ready' });
  act(() => GameStore.setFreeStoreItem({ itemId: 'apple' } as never));
  expect(page.receivedMessages.at(-1)).toMatchObject({
    type: 'itemOptionSelected',
    payload: { itemInfo: { itemId: 'apple' } },
  });
});
