import { renderHook } from '@testing-library/react-native';
import { ItemStore } from '../ItemStore';
import { useSetJourneyBlock } from './useSetJourneyBlock';

const open = async (label?: string | null) => {
  const screen = await renderHook(() => useSetJourneyBlock(label));
  return { close: () => screen.unmount() };
};

test('closing a screen restores the `journeyBlock` of the previous screen', async () => {
  const list = await open('Kesho_list');
  const page = await open();
  expect(ItemStore.journeyBlock).toBe('Kesho_list');
  // Other code can change `journeyBlock` while the screen is open.
  ItemStore.setJourneyBlock('event');
  await page.close();
  expect(ItemStore.journeyBlock).toBe('Kesho_list');
  for (const label of ['deals', null]) {
    const above = await open(label);
    expect(ItemStore.journeyBlock).toBe(label);
    await above.close();
    expect(ItemStore.journeyBlock).toBe('Kesho_list');
  }
  const above = await open('deals');
  await list.close();
  expect(ItemStore.journeyBlock).toBe('deals');
  await above.close();
  expect(ItemStore.journeyBlock).toBeNull();
});
