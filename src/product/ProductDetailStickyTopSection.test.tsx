/*
 * Checks the strip on the product page that rewards a user for staying 15 seconds. A table pairs
 * each entry point with the promise on the screen and the single backend call that must follow.
 * Fake timers make the wait instant. The other tests cover the cases without a countdown: no
 * `isTimerOn`, a reward message shown at once, and a banner alone.
 */
import { act, render, screen } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import { ProductDetailStickyTopSection } from './ProductDetailStickyTopSection';

/**
 * All of these are spied on in each case of the table, so a call to the wrong one fails the test
 * and doesn't reach the network. `as const` keeps the literal names, which the table's type uses
 * to reject a misspelled one.
 */
const apis = [
  'questCompleteFromBrowsingAdItem',
  'questCompleteFromGrovioEggBreakers',
  'questCompleteFromGrovioQuizPurchase',
  'questCompleteFromGganbuSurprisePurchaseBrowsing',
  'grovioGiveReward',
  'patchGrovioV2MissionComplete',
] as const;

beforeEach(() => jest.useFakeTimers());
// Removing the spies after each test keeps the calls of one case from being counted in the next.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const payload = {
  gganbuId: 'friend',
  loggingRewardName: 'browsing',
  rewardType: 'water',
  rewardAmount: 30,
  lastUpdateName: 'browsedAt',
};
/**
 * The 40 turns up in the promise as `40g`. The egg case sends `eggId`, while the quiz case ignores
 * it and sends the product's id.
 */
const picture = { imageSource: 'https://shop.example/banner.png', reward: 40, eggId: 'egg' };
/**
 * Starts in the middle of a sentence, after the number of seconds. `getByText` matches a whole
 * text, so the number must be rendered as a text of its own.
 */
const usualPromise = '초간 구경하면 일반비료 1개를 받아요';
// The last two rows differ in their payload: one with a reward sends its name, type and amount,
// and one with a `referenceId` completes a mission.
test.each<[string, object, string, (typeof apis)[number], unknown[]]>([
  ['Grovio_browsingAdQuest', {}, usualPromise, 'questCompleteFromBrowsingAdItem', ['apple']],
  ['ShortFormShop_B', {}, usualPromise, 'questCompleteFromBrowsingAdItem', ['apple']],
  [
    'Grovio_eggBreakers',
    picture,
    '초간 구경하면 물 40g을 받아요',
    'questCompleteFromGrovioEggBreakers',
    ['egg'],
  ],
  [
    'Grovio_quizPurchase',
    picture,
    '초간 구경하면 물 40g을 받아요',
    'questCompleteFromGrovioQuizPurchase',
    ['apple'],
  ],
  [
    'Grovio_GganbuSurprisePurchase',
    { payload, timerText: '초간 구경하면 친구와 받아요' },
    '초간 구경하면 친구와 받아요',
    'questCompleteFromGganbuSurprisePurchaseBrowsing',
    ['friend'],
  ],
  ['other', { payload }, usualPromise, 'grovioGiveReward', ['browsing', 'water', 30]],
  [
    'a mission',
    { payload: { referenceId: 'mission' } },
    usualPromise,
    'patchGrovioV2MissionComplete',
    [{ referenceId: 'mission', source: 'MISSION' }],
  ],
])(
  'a user from "%s" gets the reward after 15 seconds on the page',
  async (enteringComponent, params, rewardText, api, given) => {
    const calls = apis.map((name) =>
      jest.spyOn(BackendApis, name).mockResolvedValue({ status: 200 } as never),
    );
    const note = jest.spyOn(BackendApis, 'grovioUpdatelastUpdatedAt');
    note.mockResolvedValue(undefined as never);
    const entry = { enteringComponent, isTimerOn: true, ...params };
    render(<ProductDetailStickyTopSection params={entry} productId="apple" />);
    screen.getByText(rewardText);
    // Nothing may be claimed after 13.9 seconds. The next 2.1 seconds bring the total to 16, which
    // is past the 15-second mark.
    await act(() => jest.advanceTimersByTimeAsync(13_900));
    for (const call of calls) expect(call).not.toHaveBeenCalled();
    await act(() => jest.advanceTimersByTimeAsync(2100));
    // Turns the calls of all the spies into pairs of name and arguments. Comparing them with a
    // single pair shows that the right call was made once and that no other was made.
    expect(
      calls.flatMap((call, index) => call.mock.calls.map((args) => [apis[index], args])),
    ).toEqual([[api, given]]);
    // Only `grovioGiveReward` is followed by this update, with the payload's `lastUpdateName`. The
    // `Grovio_GganbuSurprisePurchase` case has the same payload and must not send it.
    expect(note.mock.calls).toEqual(api === 'grovioGiveReward' ? [['browsedAt']] : []);
    screen.getByText('축하합니다! 그로비오에서 보상을 확인하세요!');
  },
);

test('shows no countdown without `isTimerOn`', () => {
  const entry = { enteringComponent: 'Grovio_browsingAdQuest' };
  render(<ProductDetailStickyTopSection params={entry} productId="apple" />);
  expect(screen.toJSON()).toBeNull();
});

// The test advances no timers, so the message has to be there from the first render.
test('shows the reward message at once if the user came from `ShortFormShop_C`', () => {
  const claimedParams = { enteringComponent: 'ShortFormShop_C', isTimerOn: true };
  render(<ProductDetailStickyTopSection params={claimedParams} productId="apple" />);
  screen.getByText('축하합니다! 그로비오에서 보상을 확인하세요!');
});

test('with `isBannerOnly`, shows the banner without a countdown', () => {
  const bannerUri = 'https://shop.example/mission.png';
  render(
    <ProductDetailStickyTopSection
      params={{ isBannerOnly: true, payload: { bannerUri } }}
      productId="apple"
    />,
  );
  // A picture has no text to query, so the test searches the rendered tree for its file name.
  expect(JSON.stringify(screen.toJSON())).toContain('mission.png');
  expect(screen.queryByText(/초간 구경하면/)).toBeNull();
});
