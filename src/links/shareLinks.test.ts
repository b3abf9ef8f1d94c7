import { testBackend } from '../../backend/startTestBackend';
import * as attribution from '../platform/attribution';
import { readStored, writeStored } from '../platform/storage';
import { AppLinkHelper } from './AppLinkHelper';
import { attributionLinks, generateOnelink } from './attributionLinks';
import { DynamicLinkUtils } from './DynamicLinkUtils';
import { pathOfShareLink } from './pathOfShareLink';
import { readLink } from './readLink';
import { shareKinds } from './shareKinds';
import { expand } from './shortLinkService';

const backend = testBackend();

/** The service hands over what the link says, as its SDK does. */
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

test.each(Object.keys(shareKinds) as (keyof typeof shareKinds)[])(
  '%s: both services bring every value back as it was',
  async (kind) => {
    const share = everything as never;
    const { pairs } = shareKinds[kind](share);
    const said = Object.fromEntries(
      Object.entries(pairs)
        .filter(([, value]) => value !== undefined)
        .map(([key, value]) => [
          key,
          typeof value === 'object' ? JSON.stringify(value) : String(value),
        ]),
    );
    const shortLink = await DynamicLinkUtils[kind](share);
    expect(shortLink).toMatch(`${backend.origin}/links/`);
    expect(readLink(await expand(shortLink))?.pairs).toEqual(said);
    expect(readLink(await attributionLinks[kind](share))?.pairs).toEqual({
      ...said,
      codePushVersion: '8.6.0',
    });
  },
);

test('when a service fails the link is the page itself, and only a made one is kept', async () => {
  const share = { userId: 'me', shareType: 'Kesho_a', screen: 'KeshoScreen', linkType: 'copyLink' };
  const page = `${backend.origin}/backend/app?shareType=Kesho_a&screen=KeshoScreen&zumivoInvitorId=me&linkType=copyLink`;
  await backend.local('rules', { path: '/', status: 500, times: 1 });
  expect(await DynamicLinkUtils.createKeshoDynamicLink(share)).toBe(page);
  makeAttributionLink.mockRejectedValueOnce(new Error('no network'));
  expect(await attributionLinks.createKeshoDynamicLink(share)).toBe(page);

  const made = await DynamicLinkUtils.createKeshoDynamicLink(share);
  expect(made).not.toBe(page);
  expect(made).toBe(`${backend.origin}/links/${pathOfShareLink(made)}`);
  expect(pathOfShareLink(page)).toBeUndefined();
  expect(await DynamicLinkUtils.createKeshoDynamicLink({ ...share, title: 'new' })).toBe(made);
  expect(await DynamicLinkUtils.createKeshoDynamicLink({ ...share, userId: 'other' })).not.toBe(
    made,
  );
});

test('a kept link of another service is not shared, and earlier ones are cleared away', async () => {
  const share = { userId: 'me', shareType: 'Jolvy_a' };
  await writeStored('@jolvy_link_Jolvy_a_me', 'zumivo://appLink/?dead');
  await writeStored('@jolvy_link_Jolvy_a', 'somebody else’s');
  expect(await DynamicLinkUtils.createJolvyDynamicLink(share)).toMatch(`${backend.origin}/links/`);
  expect(await readStored('@jolvy_link_Jolvy_a')).toBeNull();
});

test('a service that never answers does not keep the user from sharing', async () => {
  jest.useFakeTimers();
  makeAttributionLink.mockReturnValueOnce(new Promise(() => {}));
  const link = generateOnelink({
    deepLinkParams: { shareType: 'a', title: 'A&B' },
    webUrl: 'https://shop.example',
  });
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await link).toBe('https://shop.example/?shareType=a&title=A%26B');
  jest.useRealTimers();
});

test('a link of the backend says what was put into it, also without a short form', async () => {
  const said = { screen: odd, linkType: 'dynamicLink' };
  expect(AppLinkHelper.parse(await AppLinkHelper.create({ screen: odd }, false))).toEqual(said);
  await backend.local('rules', { path: '/applink/create', status: 500, times: 1 });
  expect(AppLinkHelper.parse(await AppLinkHelper.create({ screen: odd }))).toEqual(said);
});
