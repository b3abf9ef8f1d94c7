/*
 * Checks that an overlay belongs to the screen on which it opened: it disappears when another
 * screen opens and can be opened again there. A table describes how to open each overlay, and the
 * loop turns each entry into a test. Entries with a link are opened by an app link, the others by
 * a message sent from a web page inside the app. The last test covers two overlays that meet.
 */
import type { Page } from '@playwright/test';
import type { mainStackOverlays } from '../src/app/overlays';
import { type Backend, expect, openLink, test } from './test';

interface Opener {
  dialog: string | RegExp;
  isMember?: boolean;
  /**
   * Returns only the query of the app link, and may first create the user whose id it carries.
   */
  link?: (backend: Backend) => Promise<string> | string;
  /** Button to tap after the link has opened. */
  button?: string;
  /** Message by which a web page opens the overlay. */
  message?: object;
}

const friendRequest = async (backend: Backend) => {
  const { user } = await backend.simulate('user', { phoneNumber: '01088889999' });
  return `shareType=friendInvite&zumivoUserId=${user._id}`;
};
const invitation = async (backend: Backend) => {
  const { user } = await backend.simulate('user', { phoneNumber: '01088889999' });
  return `shareType=CheckInInviteFriends&zumivoInvitorId=${user._id}`;
};

/**
 * The keys must be names of real overlays, but an overlay may be left out, and then it simply gets
 * no test.
 */
const openers: { [Name in keyof typeof mainStackOverlays]?: Opener } = {
  FriendRequestModal: { dialog: '친구 요청', isMember: true, link: friendRequest },
  CheckInInvitationModal: { dialog: /님의 초대장$/, link: invitation },
  CheckInSignUpNudgeModal: {
    dialog: '출석만 하면 포인트가!',
    link: invitation,
    button: '로그인하고 포인트 받기',
  },
  SignUpNudgeBottomSheet: { dialog: '매일 한 장 로크리 복권', link: () => 'screen=LokriScreen' },
  ShortsSignUpModal: { dialog: '재밌는 비디오 보고 현금도 얻고!', link: () => 'screen=Shorts' },
  PedometerSignUpNudgeModal: {
    dialog: '돈버는 만보기 토브카!',
    link: () => 'shareType=customerJourney&content=pemzi',
  },
  OnboardingQuestBottomSheet: {
    dialog: '시작 퀘스트',
    isMember: true,
    message: { type: 'REQ_showOnboardingQuestModal', id: 1, payload: { clickRoute: 'bench' } },
  },
  NaverWebViewBottomSheet: {
    dialog: '네이버 쇼핑',
    message: { type: 'openBottomSheetForNaverSearch', data: { url: '/outside-search' } },
  },
  GlobalWebViewBottomSheet: {
    dialog: '웹페이지',
    message: { type: 'openBottomSheet', data: { url: '/web/bench' } },
  },
};

/** Opens a link. Moves the clock first, because the app ignores a second link within three seconds. */
const follow = async (page: Page, link: string) => {
  // Works only after page.clock.install(). The 3100 milliseconds are just over the app's limit.
  await page.clock.fastForward(3100);
  await openLink(page, `zumivo://appLink?${link}`);
};
const bench = (page: Page) => page.frameLocator('iframe:visible').last();

for (const [name, { dialog, isMember, link, button, message }] of Object.entries(openers))
  test(`${name} is visible only on the screen on which it opened`, async ({ page, backend }) => {
    // Installed before the page loads, so that the app runs on the controlled clock from its
    // start.
    await page.clock.install();
    if (isMember) await backend.signIn(page);
    const target = await link?.(backend);
    const window = page.getByRole('dialog', { name: dialog });
    // Opens the overlay on whatever screen is showing and waits until it is visible. Without a
    // link, the bench page must already be open, since the message is typed and sent there.
    const request = async () => {
      if (target) {
        await follow(page, target);
        if (button) await page.getByRole('button', { name: button }).click();
      } else {
        await bench(page).getByLabel('글').fill(JSON.stringify(message));
        await bench(page).getByRole('button', { name: '메시지 보내기' }).click();
      }
      await expect(window).toBeVisible();
    };
    await page.goto('/');
    await expect(page.getByTestId('product-card').first()).toBeVisible();
    // Overlays opened by a message skip the home screen, which has no bench page to send it from.
    // The same goes for the last request, on the FAQ screen.
    if (target) await request();
    // Encoded because the address is itself a parameter value within the link's query.
    const url = encodeURIComponent(`${backend.origin}/web/bench`);
    await follow(page, `shareType=PMFWebviewScreen&screenUrl=${url}`);
    await expect(window).toHaveCount(0);
    await request();
    await follow(page, 'screen=FAQScreen');
    await expect(window).toHaveCount(0);
    if (target) await request();
  });

test("an offer that stays open on the home screen doesn't block a friend request", async ({
  page,
  backend,
}) => {
  await page.clock.install();
  // Two days are 2 * 86,400,000 = 172,800,000 milliseconds, so the member is neither brand new nor
  // long registered.
  const registeredAt = new Date(Date.now() - 2 * 86_400_000).toISOString();
  await backend.signIn(page, { registeredAt });
  const request = await friendRequest(backend);
  await page.goto('/');
  const offer = page.getByRole('dialog', { name: '첫구매 특별 할인' });
  await expect(offer).toBeVisible();
  await follow(page, 'screen=MainBMyInfoScreen');
  await expect(offer).toHaveCount(0);
  await follow(page, request);
  const dialog = page.getByRole('dialog', { name: '친구 요청' });
  // The tap also proves that nothing covers the dialog, because Playwright waits until the button
  // can receive it.
  await dialog.getByRole('button', { name: '삭제' }).click();
  await expect(dialog).toHaveCount(0);
  await page.getByRole('tab', { name: '홈' }).click();
  // The offer was only hidden by the other screen, not dismissed, so it must be back on the home
  // screen.
  await expect(offer).toBeVisible();
});
