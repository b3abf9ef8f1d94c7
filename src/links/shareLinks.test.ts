import { act } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import * as attribution from '../platform/attribution';
import { briefTimeoutMs } from '../platform/safeTimeOut';
import { readStored, writeStored } from '../platform/storage';
import { UserStore } from '../stores/UserStore';
import { AppLinkHelper } from './AppLinkHelper';
import { attributionLinkMakers, generateOnelink } from './attributionLinks';
import type { LinkMakers } from './createLinkMakers';
import { createDynamicItemLinkRaw, DynamicLinkUtils } from './DynamicLinkUtils';
import { decodeLink } from './decodeLink';
import { pathOfShareLink } from './pathOfShareLink';
import {
  closeEverything,
  followLink,
  getOpenOverlays,
  getOpenScreens,
  renderShopInTest,
} from './renderShopInTest';
import { shareLinkBuilders } from './shareLinkBuilders';
import { expandShortLink } from './shortLinkService';

const backend = testBackend();

/** Returns the deep link that the attribution link would open in the app. */
const makeAttributionLink = jest
  .spyOn(attribution, 'makeAttributionLink')
  .mockImplementation(async ({ userParams }) => String(userParams.deep_link_value));

const odd = 'A&B #1 50%+세일?';
const everything = {
  userId: 'me',
  shareType: odd,
  screen: odd,
  linkType: odd,
  userName: odd,
  itemId: odd,
  teamDealId: odd,
  dealType: odd,
  enteringComponent: odd,
  currentScreenCategory: odd,
  eventDealCategory: odd,
  eventDealCategoryLeftTime: odd,
  addUrl: `&extra=${encodeURIComponent(odd)}`,
  indexNumber: 3,
  lastVisitedGganbuId: odd,
  targetUserId: odd,
  phoneNumber: odd,
  payload: { memo: odd, list: [odd], nothing: undefined },
  title: odd,
  description: odd,
  imageUrl: `https://pictures.example/${encodeURIComponent(odd)}`,
};

test.each(Object.keys(shareLinkBuilders) as (keyof typeof shareLinkBuilders)[])(
  'share links keep all params (%s)',
  async (kind) => {
    const share = everything as never;
    const { pairs } = shareLinkBuilders[kind](share);
    const linkParams = Object.fromEntries(
      Object.entries(pairs)
        .filter(([, value]) => value !== undefined)
        .map(([key, value]) => [
          key,
          typeof value === 'object' ? JSON.stringify(value) : String(value),
        ]),
    );
    const shortLink = await DynamicLinkUtils[kind](share);
    expect(shortLink).toMatch(`${backend.origin}/links/`);
    expect(decodeLink(await expandShortLink(shortLink))?.pairs).toEqual(linkParams);
    expect(decodeLink(await attributionLinkMakers[kind](share))?.pairs).toEqual({
      ...linkParams,
      codePushVersion: '8.6.0',
    });
  },
);

test("uses the long link if the link services fail, but doesn't persist it", async () => {
  const share = { userId: 'me', shareType: 'Kesho_a', screen: 'KeshoScreen', linkType: 'copyLink' };
  const page = `${backend.origin}/backend/app?shareType=Kesho_a&screen=KeshoScreen&zumivoInvitorId=me&linkType=copyLink`;
  await backend.callLocalApi('rules', { path: '/', status: 500, times: 1 });
  const failure = new Error('no network');
  makeAttributionLink.mockRejectedValueOnce(failure).mockRejectedValueOnce(failure);
  expect(await DynamicLinkUtils.createKeshoDynamicLink(share)).toBe(page);
  expect(await attributionLinkMakers.createKeshoDynamicLink(share)).toBe(page);

  const link = await DynamicLinkUtils.createKeshoDynamicLink(share);
  expect(link).not.toBe(page);
  expect(link).toBe(`${backend.origin}/links/${pathOfShareLink(link)}`);
  expect(pathOfShareLink(page)).toBeUndefined();
  expect(await DynamicLinkUtils.createKeshoDynamicLink({ ...share, title: 'new' })).toBe(link);
  expect(await DynamicLinkUtils.createKeshoDynamicLink({ ...share, userId: 'other' })).not.toBe(
    link,
  );
});

test("doesn't use a persisted link of another service or an earlier version", async () => {
  const share = { userId: 'me', shareType: 'Jolvy_a' };
  await writeStored('@jolvy_link_Jolvy_a_me', 'zumivo://appLink/?dead');
  await writeStored('@jolvy_link_Jolvy_a', 'somebody else’s');
  expect(await DynamicLinkUtils.createJolvyDynamicLink(share)).toMatch(`${backend.origin}/links/`);
  expect(await readStored('@jolvy_link_Jolvy_a')).toBeNull();
});

test('uses the long link if the attribution service never responds', async () => {
  jest.useFakeTimers();
  makeAttributionLink.mockReturnValueOnce(new Promise(() => {}));
  const link = generateOnelink({
    deepLinkParams: { shareType: 'a', title: 'A&B' },
    webUrl: 'https://shop.example',
  });
  await jest.advanceTimersByTimeAsync(briefTimeoutMs);
  expect(await link).toBe('https://shop.example/?shareType=a&title=A%26B');
  jest.useRealTimers();
});

test('shortens a link, and returns the long link if the request fails', async () => {
  const linkParams = { screen: odd, linkType: 'dynamicLink' };
  expect(AppLinkHelper.parse(await AppLinkHelper.create({ screen: odd }, false))).toEqual(
    linkParams,
  );
  const short = await AppLinkHelper.create({ screen: odd });
  expect(short).toMatch(new RegExp(`^${backend.origin}/backend/applink/\\w+$`));
  await backend.callLocalApi('rules', { path: '/applink/create', status: 500, times: 1 });
  expect(AppLinkHelper.parse(await AppLinkHelper.create({ screen: odd }))).toEqual(linkParams);
});

const sender = { userId: '2', linkType: 'kakaoLink' };
const farmShare = { ...sender, screen: 'gameTest' };
const service = (shareType: string, screen: string) => ({ ...sender, shareType, screen });

/** For each function that creates a share link: its argument, and the screen or modal that the link opens. */
const shares: { [Name in keyof LinkMakers]: [Parameters<LinkMakers[Name]>[0], string] } = {
  createDynamicItemLink: [{ ...sender, itemId: '1', teamDealId: '3' }, 'ProductDetailScreen'],
  createDynamicFriendLink: [sender, 'friend 2'],
  createDynamicCertainItemScreenLink: [
    { ...sender, shareType: 'CertainItemScreen', currentScreenCategory: '추석 선물' },
    'CertainItemScreen',
  ],
  createDynamicTenKDealLink: [
    { ...sender, shareType: 'dynamicLink', eventDealCategory: 'TimeDealScreen' },
    'TimeDealScreen',
  ],
  createShortDynamicLinkByShareType: [
    { ...sender, shareType: 'GrovioLastMinuteInvite', addUrl: '&indexNumber=1' },
    'GrovioMain',
  ],
  createDynamicCheckInInviteFriends: [
    { ...service('CheckInInviteFriends', 'NewDailyCheckInScreen'), userName: '김&이' },
    'WebScreen',
  ],
  createDailyCheckInInvitation: [
    service('CheckInInviteFriends', 'NewDailyCheckInScreen'),
    'WebScreen',
  ],
  createGrovioDailyInvitation: [{ ...farmShare, shareType: 'GrovioPuppyInvite' }, 'GrovioMain'],
  createGrovioV2Invitation: [
    { ...farmShare, shareType: 'GrovioQRBonus', payload: { grovioFlag: 'v2' } },
    'GrovioMain',
  ],
  createGrovioLeftGganbuInvitationLink: [
    { ...farmShare, shareType: 'GrovioLeftGganbuInvite', targetUserId: '9' },
    'GrovioMain',
  ],
  createGrovioDailyLotteryInvitationLink: [
    { ...farmShare, shareType: 'GrovioDailyInviteSecondVersion' },
    'GrovioMain',
  ],
  createGrovioMessageInvitation: [
    { ...service('GrovioPhoneBookGganbu', 'GrovioMain'), phoneNumber: '01011112222' },
    'GrovioMain',
  ],
  createShortsDynamicLink: [{ ...service('a', 'drama'), dramaId: 4 }, 'Drama'],
  createDynamicLink: [{ ...service('a', 'viral'), path: '/invite' }, 'ViralScreen'],
  createKeshoDynamicLink: [service('Kesho_a', 'KeshoScreen'), 'KeshoScreen'],
  createJolvyDynamicLink: [service('Jolvy_a', 'Jolvy'), 'Jolvy'],
  createTreasureHuntDynamicLink: [service('TreasureHunt_a', 'TreasureHuntWeb'), 'TreasureHuntWeb'],
  createWempaDynamicLink: [service('Wempa_a', 'WebScreen'), 'WebScreen'],
  createPemziDynamicLink: [service('Pemzi_a', 'PemziScreen'), 'PemziScreen'],
  createWebScreenV2DynamicLink: [service('Pordix_a', 'WebScreenV2Web'), 'WebScreenV2'],
};

test('each kind of shared link opens its target for a friend', async () => {
  await renderShopInTest(backend);
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  for (const [kind, [share, target]] of Object.entries(shares)) {
    await act(closeEverything);
    const link = await DynamicLinkUtils[kind as keyof LinkMakers](share as never);
    await followLink((await expandShortLink(link))!);
    expect([kind, ...[getOpenOverlays(), getOpenScreens()].flat()]).toContain(target);
  }
  const raw = createDynamicItemLinkRaw({ itemId: '1', userId: '2', teamDealId: '3' });
  await act(closeEverything);
  await followLink(raw);
  expect(getOpenScreens()).toEqual([
    'ProductDetailScreen',
    expect.objectContaining({ itemId: '1', teamDealId: '3', invitorId: '2' }),
  ]);
});
