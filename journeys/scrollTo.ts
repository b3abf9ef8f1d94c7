/*
 * Turns the mouse wheel by 600 pixels at least once, and repeats it until the target is in the
 * viewport.
 */
import type { Locator } from '@playwright/test';
import { expect } from './test';

export async function scrollTo(target: Locator) {
  const { mouse } = target.page();
  await mouse.move(195, 500);
  await expect(async () => {
    await mouse.wheel(0, 600);
    await expect(target).toBeInViewport({ timeout: 300 });
  }).toPass();
}
