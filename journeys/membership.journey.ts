import type { Page } from '@playwright/test';
import { products } from '../backend/seeds/productList';
import { type Backend, expect, readNews, test } from './test';

const member = { phoneNumber: '01011112222', birthday: '19870123', name: '김주미' };
const newNumber = '01098765432';
const wished = products[0]!._id;

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const notice = (page: Page, text: string) => page.getByRole('dialog').filter({ hasText: text });
async function confirm(page: Page, text: string) {
  await notice(page, text).getByRole('button', { name: '확인' }).click();
  await expect(notice(page, text)).toHaveCount(0);
}

const sessionOf = async (backend: Backend) =>
  (await backend.requests()).findLast(({ headers }) => headers['x-access-token'])!.headers[
    'x-access-token'
  ]!;

/** Asks the backend as the application's present user. */
async function ask(backend: Backend, query: string) {
  const response = await fetch(`${backend.origin}/bff/graphql`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', 'x-access-token': await sessionOf(backend) },
    body: JSON.stringify({ query }),
  });
  return (await response.json()).data;
}

async function userOf(backend: Backend) {
  const { me } = await ask(backend, '{ me { name wishProductList { edges { node { _id } } } } }');
  const { edges }: { edges: { node: { _id: string } }[] } = me.wishProductList;
  return { name: me.name, wishes: edges.map(({ node }) => node._id) };
}

/** A guest who likes the first product. */
async function openAsGuest(page: Page, backend: Backend) {
  await backend.act({ do: 'lead', itemIds: [wished] });
  await page.goto('/');
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  const input = `{ productId: "${wished}" }`;
  await ask(backend, `mutation { createWishProduct(input: ${input}) { __typename } }`);
}

/** Whatever failed: the guest and the wishes are there, now and after a new start. */
async function expectSameGuest(page: Page, backend: Backend) {
  await page.reload();
  await tab(page, '내 정보').click();
  await expect(button(page, '휴대폰 번호로 계속하기')).toBeVisible();
  expect(await backend.requests('/users/pre-login')).toHaveLength(1);
  expect(await userOf(backend)).toEqual({ name: '', wishes: [wished] });
}

async function typeNumber(page: Page, phoneNumber: string) {
  await page.getByLabel('휴대폰 번호').fill(phoneNumber);
  await button(page, '인증번호 받기').click();
  await expect(page.getByLabel('인증 번호')).toBeFocused();
}
async function typeCode(page: Page, code: string) {
  await page.getByLabel('인증 번호').fill(code);
  await button(page, /인증하기/).click();
}
async function typeForm(page: Page) {
  await expect(page.getByLabel('사용자 이름')).toBeFocused();
  await page.keyboard.type('새 회원');
  await page.keyboard.press('Enter');
  await page.keyboard.type('19990101');
  await page.getByRole('radio', { name: '여' }).click();
  await button(page, '전체 동의하기').click();
}

const ways = {
  'new by phone': {
    button: '휴대폰 번호로 계속하기',
    name: '새 회원',
    requests: { '/users/verification-numbers': 1, '/users/login': 1, '/users/login/app': 1 },
    signIn: async (page: Page, backend: Backend) => {
      await typeNumber(page, newNumber);
      await typeCode(page, (await backend.codeFor(newNumber))!);
      await typeForm(page);
      await button(page, '회원가입 완료하기').click();
    },
  },
  'existing by phone': {
    button: '휴대폰 번호로 계속하기',
    name: member.name,
    // The second one proves the birth date too.
    requests: { '/users/verification-numbers': 1, '/users/login': 2 },
    signIn: async (page: Page, backend: Backend) => {
      await typeNumber(page, member.phoneNumber);
      await typeCode(page, (await backend.codeFor(member.phoneNumber))!);
      await confirm(page, '본인확인을 위해 생년월일을 입력해주세요.');
      await expect(page.getByLabel('생년월일 확인')).toBeFocused();
      await page.keyboard.type(member.birthday);
    },
  },
  'new by Kakao': {
    button: '카카오로 3초만에 시작하기',
    name: '최하늘',
    requests: { '/v2/user/me': 1, '/users/login/app/kakao/v2': 1 },
    signIn: (page: Page) => button(page, /최하늘/).click(),
  },
  'existing by Kakao': {
    button: '카카오로 3초만에 시작하기',
    name: '이보람',
    requests: { '/v2/user/me': 1, '/users/login/app/kakao/v2': 1 },
    signIn: (page: Page) => button(page, /이보람/).click(),
  },
};

const followLink = (page: Page, link: string) =>
  page.evaluate((detail) => window.dispatchEvent(new CustomEvent('app-link', { detail })), link);

const invite = (page: Page) => followLink(page, 'zumivo://appLink?shareType=Wempa_invite');
type Way = keyof typeof ways;
const places: Record<
  string,
  { open: (page: Page) => Promise<unknown>; leadsTo: (way: Way) => string }
> = {
  'the my-info tab': {
    open: (page) => tab(page, '내 정보').click(),
    leadsTo: (way) => (way.endsWith('Kakao') ? '내 정보' : '홈'),
  },
  'the sign-up sheet': { open: invite, leadsTo: () => '홈' },
  'a product': {
    open: async (page) => {
      await page.getByTestId('product-card').first().click();
      await button(page, '쿠폰 받기 →').click();
    },
    leadsTo: () => 'product',
  },
};

for (const [way, { button: start, name, requests, signIn }] of Object.entries(ways))
  for (const [place, { open, leadsTo }] of Object.entries(places))
    test(`${way} from ${place}`, async ({ page, backend }) => {
      await openAsGuest(page, backend);
      const guestSession = await sessionOf(backend);
      await open(page);
      await button(page, start).click();
      await signIn(page, backend);

      await expect(button(page, start)).toHaveCount(0);
      const screen = leadsTo(way as Way);
      if (screen === 'product') {
        await expect(page.getByText('찜하기')).toBeVisible();
        await expect(page.getByText('찜하기')).toHaveCSS('color', 'rgb(255, 62, 62)');
        await page.keyboard.press('Escape');
      } else await expect(tab(page, screen)).toHaveAttribute('aria-selected', 'true');
      if (way.startsWith('new')) await readNews(page);
      else {
        // Their coupon comes a moment later, over whatever they have gone on with.
        const news = page.getByRole('dialog', { name: '깜짝 쿠폰 도착!' });
        await page.addLocatorHandler(news, () =>
          news.getByRole('button', { name: '닫기' }).click(),
        );
      }
      await tab(page, '내 정보').click();
      await expect(page.getByText(name, { exact: true })).toBeVisible();

      for (const [path, count] of Object.entries(requests))
        expect(await backend.requests(path), path).toHaveLength(count);
      const isNew = way.startsWith('new');
      expect((await sessionOf(backend)) === guestSession).toBe(isNew);
      expect(await userOf(backend)).toEqual({ name, wishes: [wished] });

      // The device remembers the member.
      await page.reload();
      await tab(page, '내 정보').click();
      await expect(page.getByText(name, { exact: true })).toBeVisible();
    });

test('an offer among the products leads a guest through the sign-up, and members do not see it', async ({
  page,
  backend,
}) => {
  await page.goto('/');
  const offer = page.getByText('[무료 농장]');
  await offer.click();
  await button(page, '카카오로 3초만에 시작하기').click();
  await button(page, /이보람/).click();
  await expect(page.locator('iframe:visible')).toBeVisible();
  expect((await userOf(backend)).name).toBe('이보람');
  await page.keyboard.press('Escape');
  await button(page, '확인').click();
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  await expect(offer).toHaveCount(0);
});

test('a guest who wants the contents is led to the sign-in, and promised the coupons that there are', async ({
  page,
  backend,
}) => {
  await page.goto('/');
  await tab(page, '콘텐츠').click();
  await expect(button(page, '휴대폰 번호로 계속하기')).toBeVisible();

  await backend.act({ do: 'toggles', toggles: [{ newCustomerModal: true }] });
  await page.goto('/');
  const coupons = page.getByText('3만원 즉시 할인 쿠폰팩');
  await expect(coupons).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(coupons).toHaveCount(0);
  await tab(page, '콘텐츠').click();
  await button(page, '확인').click();
  await expect(coupons).toHaveCount(0);
  await expect(button(page, '휴대폰 번호로 계속하기')).toBeVisible();
});

const startByPhone = async (page: Page, backend: Backend) => {
  await openAsGuest(page, backend);
  await tab(page, '내 정보').click();
  await button(page, '휴대폰 번호로 계속하기').click();
  await expect(page.getByLabel('휴대폰 번호')).toBeFocused();
};
const later = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();

test('a code counts for its number and for three minutes, and the next one still opens the door', async ({
  page,
  backend,
}) => {
  await page.clock.install();
  await startByPhone(page, backend);
  await typeNumber(page, newNumber);
  const code = (await backend.codeFor(newNumber))!;
  await typeCode(page, code === '0000' ? '1111' : '0000');
  await confirm(page, '인증번호가 일치하지 않습니다.');

  await page.getByLabel('휴대폰 번호').fill(member.phoneNumber);
  await expect(page.getByLabel('인증 번호')).toHaveCount(0);
  await typeNumber(page, member.phoneNumber);
  if (code !== (await backend.codeFor(member.phoneNumber))) {
    await typeCode(page, code);
    await confirm(page, '인증번호가 일치하지 않습니다.');
  }

  await expect(page.getByText(/전송됨 0:\d\d/)).toBeVisible();
  await page.clock.fastForward('03:01');
  await backend.act({ do: 'clock', now: later(3.1) });
  await button(page, '인증시간이 만료되었습니다.').click();
  await confirm(page, '"재전송" 버튼을 눌러 다시 시도해주세요.');
  await button(page, '재전송').click();
  await expect(page.getByLabel('인증 번호')).toHaveValue('');
  await typeCode(page, (await backend.codeFor(member.phoneNumber))!);
  await confirm(page, '본인확인을 위해 생년월일을 입력해주세요.');

  await page.keyboard.type('19870124');
  await expect(page.getByText('생년월일이 일치하지 않습니다.')).toBeVisible();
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
  await backend.rule({
    path: '/users/verification-numbers',
    hold: true,
    body: { status: 200, data: { existingUser: true, limited: false } },
  });
  await page.getByLabel('휴대폰 번호').fill(member.phoneNumber);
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
  await button(page, /인증하기/).click();
  await confirm(page, '본인확인을 위해 생년월일을 입력해주세요.');

  await lose();
  await page.keyboard.type(member.birthday);
  await confirm(page, '로그인에 실패했어요.');
  await find();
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

  await backend.act({ do: 'clock', now: later(31) });
  await button(page, '회원가입 완료하기').click();
  await confirm(page, '휴대폰 번호를 다시 인증해주세요.');
  await typeNumber(page, newNumber);
  await typeCode(page, (await backend.codeFor(newNumber))!);
  await expect(page.getByLabel('사용자 이름')).toHaveValue('새 회원');
  await button(page, '회원가입 완료하기').click();
  await expect(tab(page, '홈')).toHaveAttribute('aria-selected', 'true');
  expect((await userOf(backend)).name).toBe('새 회원');
});

test('whoever turns out to be a member leaves the sign-up form behind', async ({
  page,
  backend,
}) => {
  await openAsGuest(page, backend);
  await places['the sign-up sheet']!.open(page);
  await button(page, '휴대폰 번호로 계속하기').click();
  await typeNumber(page, newNumber);
  await typeCode(page, (await backend.codeFor(newNumber))!);
  await typeForm(page);
  await backend.act({ do: 'clock', now: later(31) });
  await button(page, '회원가입 완료하기').click();
  await confirm(page, '휴대폰 번호를 다시 인증해주세요.');
  await ways['existing by phone'].signIn(page, backend);
  await expect(page.getByLabel('휴대폰 번호')).toHaveCount(0);
  await expect(page.getByLabel('사용자 이름')).toHaveCount(0);
  await expect(tab(page, '홈')).toBeVisible();
});

test("a picture chosen on the form is the new member's from then on", async ({ page, backend }) => {
  await startByPhone(page, backend);
  await typeNumber(page, newNumber);
  await typeCode(page, (await backend.codeFor(newNumber))!);
  await typeForm(page);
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

for (const [what, account, text, failing] of [
  ['an account without a phone number', /정다운/, '전화번호 등록이 되어있지 않아서'],
  ['an account without a profile', /이름 없음/, '카카오톡 계정 정보가 없습니다.'],
  ['another birth date than the member has', /박서준/, '생년월일이 달라요.'],
  ['a user who turns back', '취소', '카카오톡이 설치되어 있는지'],
  ['a refused sign-in', /최하늘/, '카카오톡이 설치되어 있는지', '/users/login/app/kakao/v2'],
  [
    'a member who cannot be loaded',
    /이보람/,
    '카카오톡이 설치되어 있는지',
    '/legacy/api/v1/users/me',
  ],
] as const)
  test(`${what} at Kakao leaves the guest as before`, async ({ page, backend }) => {
    await openAsGuest(page, backend);
    await tab(page, '내 정보').click();
    await button(page, '카카오로 3초만에 시작하기').click();
    if (failing) await backend.rule({ path: failing, status: 500, body: {}, times: 1 });
    await button(page, account).click();
    await expect(notice(page, text)).toBeVisible();
    await notice(page, text).getByRole('button').first().click();
    await expect(button(page, '카카오로 3초만에 시작하기')).toBeEnabled();
    await expectSameGuest(page, backend);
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
  expect(logs.length).toBeGreaterThan(5);
  const told = JSON.stringify([
    logs.map(({ body }) => body),
    await page.evaluate(() => window.__journal),
  ]);
  for (const secret of [newNumber, '19990101', '새 회원', await sessionOf(backend), `"${code}"`])
    expect(told).not.toContain(secret);
});

test('the button stands above the keyboard', async ({ page, backend }) => {
  await startByPhone(page, backend);
  await page.setViewportSize({ width: 360, height: 320 });
  await typeNumber(page, newNumber);
  await expect(button(page, /인증하기/)).toBeInViewport({ ratio: 1 });
});
