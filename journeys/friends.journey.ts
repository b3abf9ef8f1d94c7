import { expect, openLink, readNews, test } from './test';

test('a friend’s link brings a new member their news first, then a friendship that both see', async ({
  page,
  backend,
}) => {
  const { user: friend } = await backend.act({ do: 'user', phoneNumber: '01088889999' });
  const link = `zumivo://appLink?shareType=friendInvite&zumivoUserId=${friend._id}`;
  await page.goto('/');
  await page.getByRole('tab', { name: '내 정보' }).click();
  await page.getByRole('button', { name: '카카오로 3초만에 시작하기' }).click();
  await page.getByRole('button', { name: /최하늘/ }).click();
  await expect(page.getByText('마케팅 정보 수신 동의 처리 결과 안내')).toBeVisible();
  expect(await backend.heard('/users/coupons/welcome')).toHaveLength(1);
  await openLink(page, link);
  await readNews(page);

  await expect(page.getByText('정다온')).toBeVisible();
  await page.getByRole('button', { name: '친구 수락' }).click();
  const asked = await backend.heard('/users/friend-requests');
  expect(asked.map(({ body }) => body)).toEqual([{ requesteeId: friend._id }]);
  const me = await fetch(`${backend.origin}/account/legacy/api/v1/users/me`, {
    headers: { 'x-access-token': asked[0]!.headers['x-access-token']! },
  });
  expect((await me.json()).data.friendRequesteeIds).toEqual([friend._id]);
});
