import type { Page } from '@playwright/test';
import {
  button,
  expectSameGuest,
  invite,
  member,
  newNumber,
  notice,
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
import { type Backend, expect, readNews, test } from './test';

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
    signIn: signInAsMember,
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

test('a guest whom Kakao does not bring in stays who they are, and can try again', async ({
  page,
  backend,
}) => {
  const refusal = { path: '/users/login/app/kakao/v2', body: { status: 400 } };
  const unknownMember = { path: '/legacy/api/v1/users/me', status: 500, body: {} };
  await openAsGuest(page, backend);
  await tab(page, '내 정보').click();
  for (const [account, text, failing] of [
    // Neither a phone number nor a profile, another birth date than the member has, and second thoughts.
    [/정다운/, '전화번호 등록이 되어있지 않아서'],
    [/이름 없음/, '카카오톡 계정 정보가 없습니다.'],
    [/박서준/, '생년월일이 달라요.'],
    ['취소', '카카오톡이 설치되어 있는지'],
    [/최하늘/, '카카오톡이 설치되어 있는지', refusal],
    [/이보람/, '카카오톡이 설치되어 있는지', unknownMember],
  ] as const) {
    await button(page, '카카오로 3초만에 시작하기').click();
    if (failing) await backend.rule({ ...failing, times: 1 });
    await button(page, account).click();
    await notice(page, text).getByRole('button').first().click();
    await expect(notice(page, text)).toHaveCount(0);
  }
  await expect(button(page, '카카오로 3초만에 시작하기')).toBeEnabled();
  await expectSameGuest(page, backend);
});
