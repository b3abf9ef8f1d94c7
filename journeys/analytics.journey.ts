/*
 * Visits two screens as a guest and waits until both page views have reached the backend. Only
 * then does it examine the recorded logs, which must share one session id, mark the user as logged
 * out and leave out the access token.
 */
import { expect, test } from './test';

test("the logged data of a guest's screen views doesn't contain the session token", async ({
  page,
  backend,
}) => {
  await page.goto('/');
  await page.getByTestId('product-card').first().waitFor();
  await page.getByRole('tab', { name: '카테고리' }).click();
  await expect
    .poll(async () => {
      const pageViews = (await backend.requests('/api/v1/logs')).filter(
        ({ body }) => body.eventType === 'pageview',
      );
      return pageViews.map(({ body }) => body.screenName);
    })
    .toEqual(expect.arrayContaining(['추천', 'CategoryGatheredScreen']));

  // Fetches the logs again, because the poll looked at page views only.
  const logs = await backend.requests('/api/v1/logs');
  const token = logs[0]!.headers['x-access-token']!;
  expect(token).not.toBe('');
  expect(new Set(logs.map(({ body }) => body.sessionId)).size).toBe(1);
  for (const { body } of logs) {
    expect(body).toMatchObject({ userProperties: { isLoggedIn: false } });
    expect(JSON.stringify(body)).not.toContain(token);
  }
});
