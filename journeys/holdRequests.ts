import type { Page } from '@playwright/test';

/** Holds requests whose method, URL or body contains `name`, until the returned function releases them. */
export async function holdRequests(page: Page, name: string): Promise<() => void> {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route('**', async (route) => {
    const request = route.request();
    if (`${request.method()} ${request.url()} ${request.postData()}`.includes(name)) await released;
    await route.fallback();
  });
  return release;
}
