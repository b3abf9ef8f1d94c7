import { expect, test } from './test';

test('the log service hears of the screens that a guest sees, but not of the session token', async ({
  page,
  backend,
}) => {
  await page.goto('/');
  await page.getByRole('tab', { name: '카테고리' }).click();
  await expect
    .poll(async () =>
      (await backend.requests('/api/v1/logs')).filter(({ body }) => body.eventType === 'pageview'),
    )
    .toHaveLength(2);

  const logs = await backend.requests('/api/v1/logs');
  const token = logs[0]!.headers['x-access-token']!;
  expect(token).not.toBe('');
  expect(new Set(logs.map(({ body }) => body.sessionId)).size).toBe(1);
  for (const { body } of logs) {
    expect(body).toMatchObject({ userProperties: { isLoggedIn: false } });
    expect(JSON.stringify(body)).not.toContain(token);
  }
});
