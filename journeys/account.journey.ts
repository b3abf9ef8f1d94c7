/*
 * Takes a signed-in member through the profile, the notification settings, the notices, the FAQ
 * and the support chat. Each journey signs in through the backend fixture before it loads the
 * page, then works by the visible labels and compares the outcome with what the page shows or the
 * backend holds. The first journey is one long chain: the name and phone numbers used in its first
 * half are the strings that must be gone from localStorage at its end.
 */
import type { Page } from '@playwright/test';
import { koreanDateOf } from '../backend/seeds/koreanDays';
import { scrollTo } from './scrollTo';
import { expect, getLaunchUrl, test } from './test';

/**
 * Takes the first match, because Playwright refuses to click when several buttons fit. A string
 * matches any part of a button's name, so `확인` also fits a longer label that contains it.
 */
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).first().click();

test('a member can change the phone number, ask a seller a question, and delete the account', async ({
  page,
  backend,
}) => {
  backend.allowErrors('/users/login');
  const oldNumber = '01088889999';
  await backend.signIn(page, { phoneNumber: oldNumber });
  await page.goto('/');
  await page.getByRole('tab', { name: '내 정보' }).click();
  await expect(page.getByText('다시도전')).toBeVisible();
  // The browser must not shrink texts, because phones don't either.
  await expect(page.getByText('다시도전')).toHaveCSS('flex-shrink', '0');
  const overflowingTexts = await page.evaluate(() =>
    [...document.querySelectorAll('div')]
      .filter((text) => getComputedStyle(text).textOverflow === 'ellipsis')
      .filter((text) => {
        const [textBox, parentBox] = [text, text.parentElement!].map((box) =>
          box.getBoundingClientRect(),
        );
        // Allows one pixel for fractional layout. With a parent that ends at 200, a text ending at
        // 200.6 passes and one ending at 201.5 is reported.
        return textBox!.right > parentBox!.right + 1;
      })
      .map((text) => text.textContent),
  );
  expect(overflowingTexts, 'texts that overlap others').toEqual([]);

  await press(page, '내 정보 관리');
  await press(page, '내 프로필 수정');
  await press(page, '전화번호 변경');
  const field = page.getByLabel('새 휴대폰 번호');
  // Starts with the number that the account already has. The resulting message must leave the form
  // open, because the new number goes into the same field.
  await field.fill(oldNumber);
  await press(page, '인증번호 받기');
  await press(page, '확인');
  await field.fill('01012345678');
  await press(page, '인증번호 받기');
  await expect(page.getByLabel('인증 번호')).toBeFocused();
  const code = (await backend.getVerificationCode('01012345678'))!;
  // Tries a wrong code first, `0000` unless that is the real one. The real code has to work after
  // the rejection, without requesting another.
  await page.getByLabel('인증 번호').fill(code === '0000' ? '1111' : '0000');
  await press(page, /인증하기/);
  await expect(page.getByText('인증번호가 일치하지 않습니다.')).toBeVisible();
  await press(page, '확인');
  await page.getByLabel('인증 번호').fill(code);
  await press(page, /인증하기/);
  await press(page, '번호 업데이트하기');
  await expect(page.getByText('전화번호: 01012345678')).toBeVisible();

  // The rule applies to one request, so the first `완료` fails and the second one gets through.
  await backend.rule({ path: '/users/profiles/names', status: 400, times: 1 });
  await page.getByLabel('이름', { exact: true }).fill('새 이름');
  await press(page, '완료');
  await expect(page.getByText('이름 변경에 실패했습니다.')).toBeVisible();
  await press(page, '확인');
  await press(page, '완료');
  await expect(page.getByText('새 이름', { exact: true })).toBeVisible();
  // The backend rejected the first request, so the app must send the name again.
  const names = await backend.waitForRequests('/users/profiles/names', 2);
  expect(names.map(({ body }) => body.userName)).toEqual(['새 이름', '새 이름']);

  await press(page, /^문의/);
  await page.getByRole('tab', { name: '문의하기' }).click();
  await press(page, '구매한 상품에 질문이 있나요?');
  await page.getByRole('radio').first().click();
  await press(page, '확인');
  await page.getByRole('radio', { name: '배송 문제' }).click();
  // Starts listening before the click and awaits the event after it. Awaiting it here would block
  // the click that opens the file chooser, and listening after the click could miss the event.
  const fileChooser = page.waitForEvent('filechooser');
  await press(page, '사진 업로드');
  await (await fileChooser).setFiles('assets/images/Icons/Trophy.png');
  await expect(page.getByRole('img', { name: '올릴 사진 1' })).toBeVisible();
  await page.getByLabel('문의 내용').fill('언제 도착하나요?');
  // Fails the first submission only. The photo, the text and the chosen reason must survive it,
  // because the second press sends them without anything being filled in again.
  await backend.rule({ path: '/items/orderQuestions', status: 500, times: 1 });
  await press(page, '질문 남기기');
  await press(page, '확인');
  await press(page, '질문 남기기');
  await press(page, '닫기');
  await expect(page.getByRole('img', { name: '문의 사진 1' })).toBeVisible();
  await expect(page.getByText('답변을 기다리고 있습니다.')).toBeVisible();
  // Looks at the first recorded request, which is the one that failed. `toMatchObject` ignores the
  // other fields of its body.
  const [sent] = await backend.requests('/items/orderQuestions');
  expect(sent!.body).toMatchObject({ questionType: 'claim', detailReason: '배송 문제' });

  // The answer is added while the inquiry screen is open. Closing the screen and opening it again
  // has to bring the answer in.
  await backend.simulate('answer-question', { text: '내일 도착합니다.' });
  await page.keyboard.press('Escape');
  await press(page, /^문의/);
  await page.getByRole('tab', { name: '내 문의내역' }).click();
  await expect(page.getByText('내일 도착합니다.')).toBeVisible();

  await page.keyboard.press('Escape');
  await press(page, '설정');
  await press(page, '회원 탈퇴하기');
  await press(page, '네');
  await page.getByRole('dialog').getByRole('button', { name: '탈퇴하기' }).click();
  await press(page, '확인');
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  // Searches the storage as one string, so leftover personal data is found under any key, even
  // within a nested value.
  const stored = await page.evaluate(() => JSON.stringify(localStorage));
  for (const personalData of ['새 이름', oldNumber, '01012345678'])
    expect(stored).not.toContain(personalData);
  await page.getByRole('tab', { name: '내 정보' }).click();
  await expect(page.getByText('휴대폰 번호로 계속하기')).toBeVisible();
});

test('each switch in the notification settings changes only its own setting', async ({
  page,
  backend,
}) => {
  // Mirrors what the backend should hold. It starts with the value given at sign-in and gains one
  // `true` per click, so after the first switch it is `{ showMarketingResult: false,
  // receivingPushNotification: true }`. Comparing the whole object reveals a switch that changes a
  // second setting too.
  const expectedConsents: Record<string, boolean> = { showMarketingResult: false };
  const { phoneNumber } = await backend.signIn(page, { pushNotificationSetting: expectedConsents });
  await page.goto('/');
  await page.getByRole('tab', { name: '내 정보' }).click();
  await press(page, '설정');
  await press(page, '알림 설정');
  // The third value is the text of a notice that the app shows after the switch is used. Rows
  // without it skip the steps for the dialog.
  for (const [name, consent, result] of [
    ['앱 푸시 알림 받기', 'receivingPushNotification'],
    ['앱 내에서 구매 알림 받기', 'receivingPurchaseToast'],
    ['팔로우 판매자 알림 받기', 'receivingFollowAlarmNotification'],
    ['마케팅, 광고성 정보 알림 수신 동의', 'receivingAdsNotification', '마케팅 정보 수신에 동의'],
    ['오후 9시 이후 푸시 수신 동의', 'receivingNightNotification', '야간 마케팅 정보 수신에 동의'],
    ['SMS 알림 받기', 'receivingSmsNotification'],
    ['이메일 알림 받기', 'receivingEmailNotification'],
    ['그로비오 푸시 받기', 'receivingGrovioNotification'],
    ['주미보 만보기', 'pemziIsRunning'],
  ] as const) {
    await page.getByRole('checkbox', { name }).click();
    expectedConsents[consent] = true;
    const fetchConsents = async () =>
      (await backend.fetchAs(phoneNumber, '/account/legacy/api/v1/users/me'))
        .pushNotificationSetting;
    // Polls, because the click returns before the backend has stored the change.
    await expect.poll(fetchConsents).toEqual(expectedConsents);
    if (!result) continue;
    const notice = page.getByRole('dialog').filter({ hasText: result });
    await notice.getByRole('button', { name: '확인' }).click();
    // An open notice could block the click on the next switch.
    await expect(notice).toHaveCount(0);
  }
  await page.keyboard.press('Escape');
  await press(page, '서비스 이용약관');
  await expect(page.getByRole('heading', { name: '서비스 이용약관' })).toBeVisible();
});

test('scrolling loads the notices down to the oldest one', async ({ page, backend }) => {
  const { phoneNumber } = await backend.signIn(page);
  await page.goto('/');
  await page.getByRole('tab', { name: '내 정보' }).click();
  await press(page, '공지사항');
  // Treats the last item as the oldest notice, which requires the list to run from new to old and
  // to have at most 100 entries.
  const { createdAt, title } = (
    await backend.fetchAs(phoneNumber, '/backend/announcements?limit=100')
  ).items.at(-1);
  const row = page.getByRole('button', {
    name: koreanDateOf(new Date(createdAt)).replaceAll('-', '.'),
  });
  await scrollTo(row);
  await row.click();
  await expect(page.getByRole('heading', { name: title })).toBeVisible();
});

test('the FAQ can be searched', async ({ page, backend }) => {
  await backend.signIn(page);
  await page.goto(getLaunchUrl('zumivo://appLink?screen=QuestionTabNavigator'));
  await page.getByLabel('자주 묻는 질문 검색').fill('환불');
  await expect(page.getByRole('button', { name: '주문한 상품은 언제 도착하나요?' })).toHaveCount(0);
  const answer = page.getByText(/영업일 1~3일이 걸립니다/);
  // Checks the viewport instead of visibility, because a text that is clipped by a collapsed entry
  // still counts as visible.
  await expect(answer).not.toBeInViewport();
  await press(page, '환불은 언제 되나요?');
  await expect(answer).toBeInViewport();
});

test("the support chat knows the user's name", async ({ page, backend }) => {
  await backend.signIn(page);
  await page.goto(getLaunchUrl('zumivo://appLink?screen=QuestionTabNavigator'));
  await page.getByRole('tab', { name: '문의하기' }).click();
  await press(page, '서비스 이용이 불편하신가요?');
  // Takes the last frame in the document, in case the page embeds others before the chat.
  const chat = page.frameLocator('iframe').last();
  await expect(chat.getByText('홍길동님, 안녕하세요!')).toBeVisible();
});
