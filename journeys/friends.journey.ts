import { products } from '../backend/seeds/productList';
import { openProduct } from './openProduct';
import { closeWelcomeNotice, expect, getLaunchUrl, openLink, test } from './test';

test("a new member can accept a friend's invitation after closing the welcome notice", async ({
  page,
  backend,
}) => {
  const { user: friend } = await backend.simulate('user', { phoneNumber: '01088889999' });
  const link = `zumivo://appLink?shareType=friendInvite&zumivoUserId=${friend._id}`;
  await page.goto('/');
  await page.getByRole('tab', { name: '내 정보' }).click();
  await page.getByRole('button', { name: '카카오로 3초만에 시작하기' }).click();
  await page.getByRole('button', { name: /최하늘/ }).click();
  await expect(page.getByText('마케팅 정보 수신 동의 처리 결과 안내')).toBeVisible();
  expect(await backend.waitForRequests('/users/coupons/welcome')).toHaveLength(1);
  await openLink(page, link);
  await closeWelcomeNotice(page);

  await expect(page.getByText('정다온')).toBeVisible();
  await page.getByRole('button', { name: '친구 수락' }).click();
  const received = await backend.waitForRequests('/users/friend-requests');
  expect(received.map(({ body }) => body)).toEqual([{ requesteeId: friend._id }]);
  const fetchRequesteeIds = async () => {
    const me = await fetch(`${backend.origin}/account/legacy/api/v1/users/me`, {
      headers: { 'x-access-token': received[0]!.headers['x-access-token']! },
    });
    return (await me.json()).data.friendRequesteeIds;
  };
  await expect.poll(fetchRequesteeIds).toEqual([friend._id]);
});

test('friend requests can be accepted, deleted and sent', async ({ page, backend }) => {
  const { phoneNumber } = await backend.signIn(page);
  const [boram, seojun, daon] = await Promise.all(
    ['01033334444', '01055556666', '01088889999'].map(async (each) => {
      const { user } = await backend.simulate('user', { phoneNumber: each });
      return user;
    }),
  );
  for (const requester of [boram, seojun])
    await backend.simulate('friend', { from: requester.phoneNumber, to: phoneNumber });
  const longestName = '김수한무거북이와두루미삼천갑자동방삭이야';
  await backend.simulate('user', { phoneNumber: boram.phoneNumber, userName: longestName });

  await page.goto(getLaunchUrl('zumivo://appLink?shareType=friendActivity'));
  const accept = page.getByRole('button', { name: `${longestName}님의 친구 요청 수락` });
  await expect(accept).toBeInViewport({ ratio: 1 });
  await accept.click();
  await page.getByRole('button', { name: '박서준님의 친구 요청 삭제' }).click();
  await expect(page.getByText('현재 친구 요청이 없어요.')).toBeVisible();
  await expect(page.getByText('박서준')).toHaveCount(0);
  // The new friend appears in two lists.
  await expect(page.getByText(longestName)).toHaveCount(2);
  await backend.waitForRequests('/users/friend-requests');

  await page.goto(getLaunchUrl('zumivo://appLink?screen=SearchFriendsScreen'));
  await page.getByPlaceholder('이름, 전화번호로 검색').fill('다온');
  await page.getByRole('button', { name: '검색', exact: true }).click();
  await page.getByRole('button', { name: '정다온 친구 추가' }).click();
  await expect(page.getByText('요청 보냄')).toBeVisible();
  await expect
    .poll(() => backend.fetchAs(phoneNumber, '/account/legacy/api/v1/users/me'))
    .toMatchObject({
      friendIds: [boram._id],
      friendRequesterIds: [],
      friendRequesteeIds: [daon._id],
    });
});

test('users can send a friend request from the member list of a large team', async ({
  page,
  backend,
}) => {
  await backend.signIn(page);
  const { user: boram } = await backend.simulate('user', { phoneNumber: '01033334444' });
  await openProduct(page, products.find(({ teamDealThreshold }) => teamDealThreshold > 2)!);
  await page.getByText('정다*').first().click();
  const team = page.getByRole('dialog', { name: '팀구매' });
  await team.getByRole('button', { name: '참가 인원 보기' }).click();
  await team.getByRole('button', { name: '이보람' }).click();
  const profile = page.getByRole('dialog', { name: '프로필' });
  await profile.getByRole('button', { name: '이보람님에게 친구 신청 보내기' }).click();
  await expect(profile.getByText('이보람님에게 친구 요청 보냄')).toBeVisible();
  const [received] = await backend.waitForRequests('/users/friend-requests');
  expect(received!.body).toEqual({ requesteeId: boram._id });
});
