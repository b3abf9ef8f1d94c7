import type { Page } from '@playwright/test';

/**
 * Keeps what names this, in its method and address or in its query, from the backend until the returned function lets it go.
 */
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
