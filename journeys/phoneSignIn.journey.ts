/*
 * Signs guests in with their phone number and checks what happens when codes are wrong or old,
 * when requests fail or overlap, and when people change their mind. `startByPhone` brings a guest
 * to the number field, and the helpers for typing and for confirming notices take over from there.
 * Two clocks are involved, that of the page and that of the backend, and they are moved
 * separately. Rules on the backend delay or fail single requests, and have to be set before the
 * step that sends them.
 */
import type { Page } from '@playwright/test';
import { plainProduct } from '../backend/deals/plainProducts';
import { buyAlone, ordersOf, payButton } from './buyAlone';
import {
  button,
  confirm,
  expectSameGuest,
  invite,
  member,
  newNumber,
  openAsGuest,
  sessionOf,
  signInAsMember,
  tab,
  typeCode,
  typeForm,
  typeNumber,
  userOf,
  wished,
} from './signIn';
import { type Backend, expect, graphql, readNews, test } from './test';

const startByPhone = async (page: Page, backend: Backend) => {
  await openAsGuest(page, backend);
  await tab(page, '내 정보').click();
  await button(page, '휴대폰 번호로 계속하기').click();
  await expect(page.getByLabel('휴대폰 번호')).toBeFocused();
};
/**
 * Counts from the time of the test process, which `page.clock` doesn't touch. Fractions work too:
 * `later(3.1)` lies 186 seconds ahead.
 */
const later = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();

test('a code counts for its number and for three minutes, and the next one still opens the door', async ({
  page,
  backend,
}) => {
  await page.clock.install();
  await startByPhone(page, backend);
  await typeNumber(page, newNumber);
  const code = (await backend.codeFor(newNumber))!;
  // A fixed wrong code could by chance be the right one. So '0000' is typed unless it is the code,
  // and then '1111'.
  await typeCode(page, code === '0000' ? '1111' : '0000');
  await confirm(page, '인증번호가 일치하지 않습니다.');

  await page.getByLabel('휴대폰 번호').fill(member.phoneNumber);
  await expect(page.getByLabel('인증 번호')).toHaveCount(0);
  await typeNumber(page, member.phoneNumber);
  // Both numbers can happen to get the same code. The old one would then be accepted, so the step
  // is left out.
  if (code !== (await backend.codeFor(member.phoneNumber))) {
    await typeCode(page, code);
    await confirm(page, '인증번호가 일치하지 않습니다.');
  }

  await expect(page.getByText(/전송됨 0:\d\d/)).toBeVisible();
  // The countdown runs on the page's clock, while the backend has its own for the age of the code.
  // Both go past three minutes, by 181 and by 186 seconds.
  await page.clock.fastForward('03:01');
  await backend.act({ do: 'clock', now: later(3.1) });
  await button(page, '인증시간이 만료되었습니다.').click();
  await confirm(page, '"재전송" 버튼을 눌러 다시 시도해주세요.');
  await button(page, '재전송').click();
  // Waits for the emptied field, so that the new code isn't typed behind the old one.
  await expect(page.getByLabel('인증 번호')).toHaveValue('');
  await typeCode(page, (await backend.codeFor(member.phoneNumber))!);
  await confirm(page, '본인확인을 위해 생년월일을 입력해주세요.');

  await page.keyboard.type('19870124');
  await expect(page.getByText('생년월일이 일치하지 않습니다.')).toBeVisible();
  // Turns 19870124 into 19870123. The sign-in then goes ahead without a button press.
  await page.keyboard.press('Backspace');
  await page.keyboard.type('3');
  await expect(tab(page, '홈')).toHaveAttribute('aria-selected', 'true');
  expect((await userOf(backend)).name).toBe(member.name);
});

test('whoever mistypes a code too often is led to a new one', async ({ page, backend }) => {
  await page.clock.install();
  await startByPhone(page, backend);
  await typeNumber(page, newNumber);
  const code = (await backend.codeFor(newNumber))!;
  for (let tries = 0; tries < 5; tries++) {
    await typeCode(page, code === '0000' ? '1111' : '0000');
    await confirm(page, '인증번호가 일치하지 않습니다.');
  }
  // After five wrong tries even the right code is refused. No clock has been moved up to here, so
  // its age isn't the reason.
  await typeCode(page, code);
  await confirm(page, '새 인증번호를 받아주세요.');
  await page.clock.fastForward('00:31');
  await button(page, '재전송').click();
  await expect(page.getByLabel('인증 번호')).toHaveValue('');
  await typeCode(page, (await backend.codeFor(newNumber))!);
  await expect(page.getByLabel('사용자 이름')).toBeVisible();
});

test('a number that changes while its code is on the way gets a code of its own', async ({
  page,
  backend,
}) => {
  await startByPhone(page, backend);
  // Holds the answer for the first number until `clearRules`. Another number is typed in the
  // meantime, and the late answer, which speaks of an existing user, must not be taken for that
  // number.
  await backend.rule({
    path: '/users/verification-numbers',
    hold: true,
    body: { status: 200, data: { existingUser: true, limited: false } },
  });
  await page.getByLabel('휴대폰 번호').fill(member.phoneNumber);
  // Starts listening before the click, because a response that comes before its listener would be
  // missed.
  const answered = page.waitForResponse(/verification-numbers/);
  await button(page, '인증번호 받기').click();
  await page.getByLabel('휴대폰 번호').fill(newNumber);
  await backend.clearRules();
  await answered;
  await typeNumber(page, newNumber);
  await typeCode(page, (await backend.codeFor(newNumber))!);
  await expect(page.getByLabel('사용자 이름')).toBeVisible();
});

test('without a network every step of the phone says so, keeps what was typed and works again', async ({
  page,
  backend,
}) => {
  // Cuts off only the browser. The test can still ask the backend for the code while the page is
  // offline.
  const lose = () => page.context().setOffline(true);
  const find = () => page.context().setOffline(false);
  await startByPhone(page, backend);
  await lose();
  await page.getByLabel('휴대폰 번호').fill(member.phoneNumber);
  await button(page, '인증번호 받기').click();
  await confirm(page, '인증번호 발송에 실패했습니다.');
  await find();
  await button(page, '인증번호 받기').click();
  await expect(page.getByLabel('인증 번호')).toBeFocused();

  await lose();
  await typeCode(page, (await backend.codeFor(member.phoneNumber))!);
  await confirm(page, '로그인에 실패했어요.');
  await find();
  // Presses the button without typing again, which works only if the code is still in its field.
  await button(page, /인증하기/).click();
  await confirm(page, '본인확인을 위해 생년월일을 입력해주세요.');

  await lose();
  await page.keyboard.type(member.birthday);
  await confirm(page, '로그인에 실패했어요.');
  await find();
  // With the network back, this makes a single request of the sign-in fail. The birth date isn't
  // typed again either: Enter in its field is enough.
  await backend.rule({ path: '/legacy/api/v1/users/me', status: 500, body: {}, times: 1 });
  await page.getByLabel('생년월일 확인').press('Enter');
  await confirm(page, '로그인에 실패했어요.');

  // The code is used up by now, the number still stands there.
  await button(page, '인증번호 받기').click();
  await expect(page.getByLabel('인증 번호')).toBeFocused();
  await expectSameGuest(page, backend);
});

test('the sign-up form survives a failure, and even a code that has grown too old', async ({
  page,
  backend,
}) => {
  await startByPhone(page, backend);
  await typeNumber(page, newNumber);
  await typeCode(page, (await backend.codeFor(newNumber))!);
  await typeForm(page);
  await page.context().setOffline(true);
  await button(page, '회원가입 완료하기').click();
  await confirm(page, '회원가입에 실패했어요.');
  await page.context().setOffline(false);

  // The backend is now 31 minutes ahead and asks for the number to be verified again. The name
  // typed before has to be in the form afterwards.
  await backend.act({ do: 'clock', now: later(31) });
  await button(page, '회원가입 완료하기').click();
  await confirm(page, '휴대폰 번호를 다시 인증해주세요.');
  await typeNumber(page, newNumber);
  await typeCode(page, (await backend.codeFor(newNumber))!);
  await expect(page.getByLabel('사용자 이름')).toHaveValue('새 회원');
  await button(page, '회원가입 완료하기').click();
  await expect(tab(page, '홈')).toHaveAttribute('aria-selected', 'true');
  expect((await userOf(backend)).name).toBe('새 회원');
  // Reads the journal entries for `push` from the page. If the page has no journal, the result is
  // undefined and the expectation fails.
  const push = () => page.evaluate(() => window.__journal?.filter(({ sdk }) => sdk === 'push'));
  expect((await push())?.map(({ call }) => call)).toContain('signInToPush');
});

test('whoever turns out to be a member leaves the sign-up form behind', async ({
  page,
  backend,
}) => {
  await openAsGuest(page, backend);
  await invite(page);
  await button(page, '휴대폰 번호로 계속하기').click();
  await typeNumber(page, newNumber);
  await typeCode(page, (await backend.codeFor(newNumber))!);
  await typeForm(page);
  await backend.act({ do: 'clock', now: later(31) });
  await button(page, '회원가입 완료하기').click();
  await confirm(page, '휴대폰 번호를 다시 인증해주세요.');
  // The form was begun for a new number. Signing in with a member's number has to clear away both
  // the number step and the half-finished form.
  await signInAsMember(page, backend);
  await expect(page.getByLabel('휴대폰 번호')).toHaveCount(0);
  await expect(page.getByLabel('사용자 이름')).toHaveCount(0);
  await expect(tab(page, '홈')).toBeVisible();
});

test('what a guest wished for and wanted to buy comes along, though each request for that fails once', async ({
  page,
  backend,
}) => {
  await openAsGuest(page, backend);
  await buyAlone(page);
  await button(page, '휴대폰 번호로 계속하기').click();
  const moves = [graphql('useMigrateDataToLoginUserMutation'), { path: '/orders/users' }];
  // Each rule answers one request with 500 and is then spent, so the wish and the order arrive
  // only if the app tries again.
  for (const move of moves) await backend.rule({ ...move, status: 500, times: 1 });
  await signInAsMember(page, backend);
  await payButton(page).click();
  await expect
    .poll(() => ordersOf(backend))
    .toMatchObject([{ status: 'pre-shipping', itemInfo: { itemId: plainProduct._id } }]);
  expect((await userOf(backend)).wishes).toContain(wished);
});

test("a picture chosen on the form is the new member's from then on", async ({ page, backend }) => {
  await startByPhone(page, backend);
  await typeNumber(page, newNumber);
  await typeCode(page, (await backend.codeFor(newNumber))!);
  await typeForm(page);
  // This wait and the one for the upload are set up before the clicks that trigger them, since
  // neither event is kept for a late listener.
  const chooser = page.waitForEvent('filechooser');
  await button(page, '사진 업로드').click();
  await (await chooser).setFiles('assets/app/favicon.png');
  const uploaded = page.waitForResponse(/profiles\/images/);
  await button(page, '회원가입 완료하기').click();
  const { data } = await (await uploaded).json();
  expect((await fetch(data.s3Uri)).headers.get('content-type')).toBe('image/png');
});

test('a double press asks once, and who goes back is left in peace', async ({ page, backend }) => {
  await startByPhone(page, backend);
  await page.getByLabel('휴대폰 번호').fill(newNumber);
  await button(page, '인증번호 받기').dblclick();
  await expect(page.getByLabel('인증 번호')).toBeFocused();
  await page.keyboard.type((await backend.codeFor(newNumber))!);
  // The held answer leaves time for a second press and for Escape. It arrives after the user has
  // left, and must not open the sign-up form then.
  await backend.rule({ path: '/users/login', hold: true, body: { status: 200, data: {} } });
  const answered = page.waitForResponse(/users\/login/);
  await button(page, /인증하기/).dblclick();
  await page.keyboard.press('Escape');
  await backend.clearRules();
  await answered;
  await expect(button(page, '휴대폰 번호로 계속하기')).toBeVisible();
  await expect(page.getByText('회원 정보 입력')).toHaveCount(0);
  expect(await backend.requests('/users/verification-numbers')).toHaveLength(1);
  expect(await backend.requests('/users/login')).toHaveLength(1);
});

test('no log and no crash report knows the number, the code, the birth date or the session', async ({
  page,
  backend,
}) => {
  await startByPhone(page, backend);
  await typeNumber(page, newNumber);
  const code = (await backend.codeFor(newNumber))!;
  await typeCode(page, code);
  await typeForm(page);
  await button(page, '회원가입 완료하기').click();
  await expect(tab(page, '홈')).toHaveAttribute('aria-selected', 'true');
  await readNews(page);
  await tab(page, '내 정보').click();

  const logPaths = ['/api/v1/logs', '/users/event-log', '/users/usages', '/users/error-logs'];
  const logs = (await Promise.all(logPaths.map((path) => backend.requests(path)))).flat();
  // Without a minimum of entries, the search below would also succeed on empty logs.
  expect(logs.length).toBeGreaterThan(5);
  const told = JSON.stringify([
    logs.map(({ body }) => body),
    await page.evaluate(() => window.__journal),
  ]);
  // The code is searched for with its quotes, because four digits can also turn up inside an id or
  // a time: 1234 is part of 1712345, but "1234" with quotes isn't.
  for (const secret of [newNumber, '19990101', '새 회원', await sessionOf(backend), `"${code}"`])
    expect(told).not.toContain(secret);
});

test('the button stands above the keyboard', async ({ page, backend }) => {
  await startByPhone(page, backend);
  // The low window stands for the space that a keyboard leaves. The ratio of 1 below demands the
  // whole button in view, not just its edge.
  await page.setViewportSize({ width: 360, height: 320 });
  await typeNumber(page, newNumber);
  await expect(button(page, /인증하기/)).toBeInViewport({ ratio: 1 });
});
