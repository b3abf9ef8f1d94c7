import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Modal } from 'react-native';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { press } from '../platform/pressInTest';
import { ItemStore } from '../stores/ItemStore';
import { MissionStore } from '../stores/MissionStore';
import { UserStore } from '../stores/UserStore';
import { BrowsingMissionRewardModal } from './BrowsingMissionRewardModal';
import { BrowsingMissionTimerHeader } from './BrowsingMissionTimerHeader';
import { BrowsingQuestTimerHeader, type QuestListEvents } from './BrowsingQuestTimerHeader';
import { RewardEnvelopeModal } from './RewardEnvelopeModal';
import { ScrollToTopButtonWithPurchaseRewardGuide } from './ScrollToTopButtonWithPurchaseRewardGuide';
import { getServiceReward } from './serviceRewards';
import type { RewardClaimResult } from './useRewardClaim';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
const advanceTime = (ms: number) => act(async () => jest.advanceTimersByTimeAsync(ms));

const pressButton = () => fireEvent.press(screen.getByText('뮤렌 받기'));
const pressBackKey = () => act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());

test.each([
  ['오늘의 당첨금액', false, pressButton],
  ['캐시백 예정금액', true, pressBackKey],
])(
  'an envelope with "%s" can be closed once its content is revealed',
  async (text, isCashbackPurchase, closeModal) => {
    const close = jest.fn();
    await openScreen({
      Home: () => (
        <RewardEnvelopeModal
          close={close}
          isCashbackPurchase={isCashbackPurchase}
          rewardAmountForDisplay={300}
          visible
        />
      ),
    });
    await advanceTime(1000);
    screen.getByText(text);
    pressButton();
    pressBackKey();
    fireEvent.press(screen.getByLabelText('닫기'));
    await advanceTime(400);
    expect(close).not.toHaveBeenCalled();
    await advanceTime(200);
    screen.getByLabelText('300');
    closeModal();
    await advanceTime(1000);
    expect(close).toHaveBeenCalledTimes(1);
  },
);

test('an empty envelope can be closed only with its close button', async () => {
  const close = jest.fn();
  const modal = { close, rewardAmountForDisplay: 0, visible: true };
  await openScreen({ Home: () => <RewardEnvelopeModal {...modal} /> });
  await advanceTime(3000);
  pressButton();
  pressBackKey();
  await advanceTime(1000);
  expect(close).not.toHaveBeenCalled();
  fireEvent.press(screen.getByLabelText('닫기'));
  await advanceTime(1000);
  expect(close).toHaveBeenCalledTimes(1);
});

test('the guide to purchase rewards hides when the user scrolls down, and returns at the top of the list', () => {
  const quest = createRef<QuestListEvents>();
  render(<BrowsingQuestTimerHeader onTimeEnd={async () => 'paid'} ref={quest} />);
  const isShown = () => screen.queryByText('여기서 상품을 구매하면') !== null;
  const scrollTo = (...offsets: number[]) =>
    act(() => {
      for (const y of offsets)
        quest.current!.onScroll({ nativeEvent: { contentOffset: { y } } } as never);
    });
  expect(isShown()).toBe(true);
  scrollTo(50, 100);
  expect(isShown()).toBe(false);
  scrollTo(80, 60);
  expect(isShown()).toBe(false);
  scrollTo(0);
  expect(isShown()).toBe(true);
});

test("the countdown of a scroll quest stops while the user doesn't scroll", async () => {
  const quest = createRef<QuestListEvents>();
  render(
    <BrowsingQuestTimerHeader
      enabledIntervalTimer
      enabledScrollTimer
      onTimeEnd={async () => 'paid'}
      ref={quest}
      scrollTimerStopDelay={3000}
      timerSeconds={30}
      visibleTimerSection
    />,
  );
  await advanceTime(60_000);
  screen.getByText('스크롤을 시작하면 시간이 줄어요');
  act(() => quest.current!.onScrollBeginDrag());
  await advanceTime(2000);
  screen.getByText('28');
  act(() => quest.current!.onScrollEndDrag());
  await advanceTime(2900);
  screen.getByText('26');
  await advanceTime(1000);
  screen.getByText('스크롤을 시작하면 시간이 줄어요');
});

test.each<[RewardClaimResult, string]>([
  ['paid', '축하합니다! 그로비오에서 보상을 확인하세요!'],
  ['already', '오늘은 이미 받았어요'],
  ['unknown', '그로비오에서 보상을 확인하세요!'],
  ['failed', '보상을 확인하지 못했어요'],
])('for the claim result "%s", shows "%s"', async (claimResult, text) => {
  const claim = jest.fn(async () => claimResult);
  render(
    <BrowsingQuestTimerHeader
      buyingReward="물 100g"
      enabledIntervalTimer
      isViewingQuest
      onTimeEnd={claim}
      scrollQuestReward="물 10g"
      timerSeconds="30"
      visibleTimerSection
    />,
  );
  screen.getByText('여기서 상품을 구경하면');
  screen.getByText('물 100g ');
  await advanceTime(29_000);
  screen.getByText('초간 구경하면 물 10g을 받아요');
  expect(claim).not.toHaveBeenCalled();
  await advanceTime(1000);
  screen.getByText(text);
  if (claimResult === 'failed') await press('다시 시도');
  expect(claim).toHaveBeenCalledTimes(claimResult === 'failed' ? 2 : 1);
});

test('BrowsingMissionTimerHeader disappears when the reward is paid', () => {
  MissionStore.setBrowsingMissionLeftSeconds(17);
  const claim = async () => 'paid' as const;
  const { rerender } = render(<BrowsingMissionTimerHeader quest={{ status: undefined, claim }} />);
  screen.getByText('17');
  rerender(<BrowsingMissionTimerHeader quest={{ status: 'already', claim }} />);
  screen.getByText('오늘은 이미 받았어요');
  rerender(<BrowsingMissionTimerHeader quest={{ status: 'paid', claim }} />);
  expect(screen.toJSON()).toBeNull();
});

test('the modal with the browsing reward closes with its button', async () => {
  const onClose = jest.fn();
  await openScreen({ Home: () => <BrowsingMissionRewardModal onClose={onClose} visible /> });
  fireEvent.press(screen.getByText('확인'));
  await advanceTime(1000);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test("the lottery's badge shows an explanation, which closes on a tap or automatically", async () => {
  ItemStore.setJourneyBlock('Lokri_shop');
  await openScreen({
    List: () => (
      <ScrollToTopButtonWithPurchaseRewardGuide
        onPressScrollToTop={jest.fn()}
        showScrollToTopButton
      />
    ),
  });
  const explanation = '상품을 구매하면 혜택을 받아요';
  const pressMark = () => fireEvent.press(screen.getByLabelText('구매 혜택 안내'));
  pressMark();
  fireEvent.press(screen.getByText(explanation));
  expect(screen.queryByText(explanation)).toBeNull();
  pressMark();
  screen.getByText(explanation);
  await advanceTime(3000);
  expect(screen.queryByText(explanation)).toBeNull();
});

test('reports a purchase to the check-in service and to the video service', async () => {
  const key = { value: 'key' };
  const checkIn = jest.spyOn(BackendApis, 'logCheckInPurchase').mockResolvedValue({ status: 200 });
  const purchaseShortsReward = jest
    .spyOn(BackendApis, 'purchaseShortsReward')
    .mockResolvedValue({ status: 200 });
  for (const [label, name] of [
    ['Grovio_shop', '그로비오'],
    ['CheckIn_shop', '출석체크'],
    ['Shorts_shop', '비디오'],
  ] as const) {
    const reward = getServiceReward(label);
    expect(reward?.warning).toMatch(new RegExp(`^${name} 보상을`));
    await reward?.reportPurchase?.(label, 'order', 9000, key);
  }
  expect(checkIn.mock.calls).toEqual([['order', 9000, 'CheckIn_shop', key]]);
  expect(purchaseShortsReward.mock.calls).toEqual([['Shorts_shop', 'order', key]]);
  // Tells the pages of the video service and of Jolvy to reload.
  expect(UserStore.shortsReload).toBe(true);
});
