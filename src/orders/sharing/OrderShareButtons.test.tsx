/*
 * Taps the share buttons of a sample order and checks which link, text or error comes out. The
 * link choice, quota rules and store updates run for real, while the native share steps, the
 * backend calls and the creation of links are replaced by mocks. Each test starts from the same
 * state set in `beforeEach`: no toggles, no link known to the backend, and a link service that
 * returns `link`. A test then changes the one condition it is about, usually for a single call.
 * The team dialog's count of missing members is tested here as well.
 */
import { render, screen } from '@testing-library/react-native';
import { AppConfig } from '../../config/AppConfig';
import { getAttributionLinkPrefix } from '../../links/attributionLinks';
import { DynamicLinkUtils } from '../../links/DynamicLinkUtils';
import * as shortLinkService from '../../links/shortLinkService';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import * as attribution from '../../platform/attribution';
import { shareKakaoMessage } from '../../platform/kakaoShare';
import { openOutside } from '../../platform/links';
import { autoDismissDialogs, press } from '../../platform/pressInTest';
import { shareText } from '../../platform/shareSheet';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { ModalABTest } from './ModalABTest';
import { OrderShareButtons } from './OrderShareButtons';

// Jest hoists these calls above the imports, so the component gets the mocked modules too.
jest.mock('../../platform/kakaoShare');
jest.mock('../../platform/links');
jest.mock('../../platform/shareSheet');
/**
 * Taken before the spy below replaces the property, so `makeLink` stays the real function. The
 * attribution test needs it to run the true fallback.
 */
const { createDynamicItemLink: makeLink } = DynamicLinkUtils;
const createDynamicItemLink = jest.spyOn(DynamicLinkUtils, 'createDynamicItemLink');
const shareKakaoMessageMock = jest.mocked(shareKakaoMessage);
const alertSpy = autoDismissDialogs();
// The code under test doesn't await these calls. Resolving them keeps the tests off the network.
for (const name of ['recordEventLog', 'uploadUserLinkUsage', 'setTeamDealShareMasterLink'] as const)
  jest.spyOn(BackendApis, name).mockResolvedValue(undefined);
/**
 * Has its own constant because tests change its answer to decide whether the team already has a
 * link.
 */
const getTeamDealShareMasterLink = jest.spyOn(BackendApis, 'getTeamDealShareMasterLink');

/**
 * As a lottery item, the order is subject to the extra quotas for event products. The prices give
 * a discount of (10000 - 8900) * 100 / 10000 = 11 percent.
 */
const order = {
  _id: 'order',
  status: 'team-gathering',
  teamDealId: 'team',
  teamDealInfo: { membersInfo: [], teamDealThreshold: 2 },
  itemInfo: {
    itemId: 'apple',
    itemTitle: '아삭한 꿀사과 3kg',
    itemImageUri: '',
    individualPurchasePrice: 10000,
    teamPurchasePrice: 8900,
    isLotteryItem: true,
  },
} as Order;
/**
 * KakaoTalk messages receive only the path of this link, `abc`.
 */
const link = `${AppConfig.shortLinkUrl}/abc`;

beforeEach(() => {
  // Clears the recorded calls but keeps implementations. Lasting ones, such as the rejection in
  // the test without KakaoTalk, must therefore be set again below.
  jest.clearAllMocks();
  shareKakaoMessageMock.mockResolvedValue(undefined);
  UserStore.setToggles([]);
  // Any status other than 2000 means that the team has no stored link, so a tap has to create one.
  getTeamDealShareMasterLink.mockResolvedValue({ status: 404 } as never);
  createDynamicItemLink.mockResolvedValue(link);
  // The lookup prefers the store's copy of the order to the prop. A link saved there by an earlier
  // test would otherwise be reused.
  OrderStore.setLoadedUserOrdersList([order]);
});

// The first tap saves the new link as the team's link in the store. The second tap uses another
// channel, which has no link of its own, and falls back to the team's link.
test("creates the team's link only once", async () => {
  jest.mocked(shareText).mockResolvedValueOnce(false);
  const { rerender } = render(<OrderShareButtons order={order} />);
  await press('기타 공유');
  expect(shareText).toHaveBeenCalledWith(expect.stringMatching(/8900원!\n.*\/abc$/));

  // Renders the store's copy, which now contains the saved link.
  rerender(<OrderShareButtons order={OrderStore.loadedUserOrdersList[0]!} />);
  await press('카카오톡');
  expect(createDynamicItemLink).toHaveBeenCalledTimes(1);
  // The numbers are expected as strings, because `createKakaoMessageParams` converts them.
  expect(shareKakaoMessageMock.mock.calls[0]?.[0].templateArgs).toMatchObject({
    path: 'abc',
    itemTitle: '아삭한 꿀사과 3kg',
    teamDealId: 'team',
    individualPurchasePrice: '10000',
    teamPurchasePrice: '8900',
    discountRate: '11',
  });
  expect(alertSpy).not.toHaveBeenCalled();
});

// The second address starts with the short link domain and has a foreign address after a comma, so
// comparing only the beginning would accept it.
test.each(['https://evil.example/abc', `${AppConfig.shortLinkUrl}/a,https://evil.example/abc`])(
  'ignores a stored team link that leads to another website: %s',
  async (foreignLink) => {
    // The foreign link is planted both in the backend's answer and in the stored order, since the
    // lookup tries both. With both rejected, a new link ending in `/abc` must be created.
    getTeamDealShareMasterLink.mockResolvedValueOnce({ status: 2000, data: foreignLink } as never);
    const teamDealInfo = { ...order.teamDealInfo, masterShareLink: foreignLink };
    OrderStore.setLoadedUserOrdersList([{ ...order, teamDealInfo } as Order]);
    render(<OrderShareButtons order={order} />);
    await press('기타 공유');
    expect(shareText).toHaveBeenCalledWith(expect.stringMatching(/8900원!\n.*\/abc$/));
    expect(shareText).not.toHaveBeenCalledWith(expect.stringContaining('evil'));
  },
);

test.each([
  [
    'the KakaoTalk quota for event products is used up',
    '카카오톡',
    { kakaoLinkQuotaLimit: true },
    '카카오톡 공유 횟수가 폭주',
  ],
  [
    'the quota for all links is used up',
    '카카오톡',
    { allLinkQuotaLimit: true },
    '카카오톡 공유 횟수가 폭주',
  ],
  [
    'the link quota for event products is used up',
    '기타 공유',
    { eventItemLinkQuotaLimit: true },
    '해당 상품의 공유 횟수가 폭주',
  ],
])('shows an error instead of sharing while %s', async (_label, buttonText, toggle, message) => {
  // The first case stops in the component's own KakaoTalk check. The other two get as far as
  // `getOrCreateOrderShareLink`, which returns `undefined`.
  UserStore.setToggles([toggle]);
  render(<OrderShareButtons order={order} />);
  await press(buttonText);
  // The first argument of a dialog is its title, the second its message.
  expect(alertSpy.mock.calls[0]?.[1]).toContain(message);
  // The quota is checked before a link is requested, so even the link creation mustn't run.
  for (const shareStep of [shareKakaoMessageMock, shareText, createDynamicItemLink])
    expect(shareStep).not.toHaveBeenCalled();
  // The share buttons are available again after the error.
  expect(screen.getByText('기타 공유')).toBeTruthy();
});

test('a product recommendation contains a long link if no more short links are available', async () => {
  // Recommendations may fall back to a long link when the quota is used up, except in KakaoTalk.
  UserStore.setToggles([{ allLinkQuotaLimit: true }]);
  // Only the option has a team price, not the product.
  const itemInfo = { ...order.itemInfo, teamPurchasePrice: undefined as never };
  // `pricesOf` uses the option as soon as one of the product's two prices is missing, so the text
  // still says 8900.
  const selectedOption = { teamPurchasePrice: 8900 };
  render(<OrderShareButtons isRecommendation order={{ ...order, itemInfo, selectedOption }} />);
  await press('기타 공유');
  const [text] = jest.mocked(shareText).mock.calls[0]!;
  // A long link only works with the app, so the message first gives the download address and then
  // the link itself.
  expect(text).toMatch(/8900원!\n\n참여 방법\n1\. .*\n.*\/app\n2\. .*\n.*\/app-url\?appUrl=/);

  await press('카카오톡');
  expect(alertSpy.mock.calls[0]?.[1]).toContain('카카오톡 공유 횟수가 폭주');
  expect(shareKakaoMessageMock).not.toHaveBeenCalled();
});

test('shares the link and the team price in Naver Cafe', async () => {
  jest.mocked(openOutside).mockResolvedValue(undefined);
  jest.spyOn(BackendApis, 'postOrderShareLink').mockResolvedValue(undefined);
  render(<OrderShareButtons isRecommendation order={order} />);
  await press('네이버카페');
  // `URL` decodes the query, so the values can be compared as plain text.
  const { searchParams } = new URL(jest.mocked(openOutside).mock.lastCall![0]);
  expect(searchParams.get('url')).toBe(link);
  // The `$` also proves that no installation directions follow, since a short link doesn't need
  // them.
  expect(searchParams.get('title')).toMatch(/꿀사과 3kg .* 8900원이에요!$/);
});

// The expected number is the threshold minus the members: 2 - 1 = 1 and 5 - 2 = 3.
test.each([
  [2, 1, '1명'],
  [5, 2, '3명'],
])(
  'if a team needs %i members and has %i, the share dialog says that %s are missing',
  async (threshold, memberCount, missingText) => {
    const membersInfo = Array(memberCount).fill({ userName: '나' });
    const teamDealInfo = { membersInfo, teamDealThreshold: threshold };
    render(<ModalABTest order={{ ...order, teamDealInfo } as Order} />);
    // `getByText` throws if the text is absent, so this line is the assertion.
    screen.getByText(missingText);
  },
);

test('after the link service has failed, the next tap creates a new link', async () => {
  // This address has no usable path, so it is neither sent nor saved. That is why the second tap
  // asks for a link again and gets `abc`.
  createDynamicItemLink.mockResolvedValueOnce(`${AppConfig.webUrl}/?shareType=itemShare`);
  render(<OrderShareButtons order={order} />);
  await press('카카오톡');
  expect(alertSpy.mock.calls[0]?.[1]).toContain('공유에 실패했어요');
  await press('카카오톡');
  expect(shareKakaoMessageMock.mock.calls[0]?.[0].templateArgs).toMatchObject({ path: 'abc' });
});

test('uses the attribution service for KakaoTalk links if the short link service fails', async () => {
  // Runs the real function once, so that its own fallback from `shorten` to the attribution
  // service is tested.
  createDynamicItemLink.mockImplementationOnce(makeLink);
  jest.spyOn(shortLinkService, 'shorten').mockResolvedValueOnce(undefined);
  // The link needs the real prefix to be recognized as an attribution link with the path `made`.
  const madeLink = `${getAttributionLinkPrefix()}/made`;
  jest.spyOn(attribution, 'makeAttributionLink').mockResolvedValueOnce(madeLink);
  const itemInfo = { ...order.itemInfo, characteristicItem: { dealType: 'timeDeal' } };
  render(<OrderShareButtons order={{ ...order, itemInfo }} />);
  await press('카카오톡');
  expect(shareKakaoMessageMock.mock.calls[0]?.[0].templateArgs).toMatchObject({ path: 'made' });
});

test("shows an error if KakaoTalk isn't installed", async () => {
  // The rejection is handled by the KakaoTalk step itself, which shows its own title instead of
  // the general failure.
  shareKakaoMessageMock.mockRejectedValue(new Error('not installed'));
  render(<OrderShareButtons order={order} />);
  await press('카카오톡');
  expect(alertSpy.mock.calls[0]?.[0]).toBe('카카오톡 공유 실패');
});

test("a link that rewards the user for a friend's purchase has an `enteringComponent` that ends in `_Invited`", async () => {
  UserStore.changeUserInfo({ _id: 'me' });
  // The reward needs this toggle, a matching `enteringComponent` and group `b`, to which the ratio
  // assigns the user.
  UserStore.setToggles([{ grovioTeamPurchaseNudge: true, abRatio: [0, 100] }]);
  const itemInfo = { ...order.itemInfo, enteringComponent: 'Grovio_Shop' };
  render(<OrderShareButtons order={{ ...order, itemInfo }} />);
  // Rewarded orders have this single button instead of one for each channel.
  await press('공유하기');
  const [linkParams] = createDynamicItemLink.mock.lastCall!;
  expect(linkParams).toMatchObject({
    teamDealId: 'team',
    enteringComponent: 'Grovio_Shop_Invited',
  });
  // The link rewards this user, so it mustn't become the link that all members share.
  expect(BackendApis.setTeamDealShareMasterLink).not.toHaveBeenCalled();
});

test("the KakaoTalk quota for event products doesn't affect other products", async () => {
  UserStore.setToggles([{ kakaoLinkQuotaLimit: true }]);
  // Without this flag, the toggle has no effect and the message is sent.
  const itemInfo = { ...order.itemInfo, isLotteryItem: false };
  render(<OrderShareButtons order={{ ...order, itemInfo }} />);
  await press('카카오톡');
  expect(shareKakaoMessageMock).toHaveBeenCalledTimes(1);
});

test('shares the link that another member has created for the team', async () => {
  // Status 2000 with a valid link ends the lookup, so no link is created.
  getTeamDealShareMasterLink.mockResolvedValueOnce({
    status: 2000,
    data: `${AppConfig.shortLinkUrl}/team`,
  } as never);
  render(<OrderShareButtons order={order} />);
  await press('기타 공유');
  expect(shareText).toHaveBeenCalledWith(expect.stringMatching(/\/team$/));
  expect(createDynamicItemLink).not.toHaveBeenCalled();
});
