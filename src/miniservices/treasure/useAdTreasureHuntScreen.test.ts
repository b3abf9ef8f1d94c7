/*
 * Exercises the hook without any UI: how the feed grows, when the daily reward is claimed, and
 * what a lost or refused response does. The quest types sent to the mocked backend show which
 * rewards were claimed, and in which order. The mocks are shared, so their calls are cleared
 * before each test.
 */
import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { pickTreasures } from './treasures';
import { useAdTreasureHuntScreen } from './useAdTreasureHuntScreen';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));

const clearDailyEventQuest = jest.spyOn(BackendApis, 'clearDailyEventQuest');
const goTo = jest.fn();
const close = jest.fn();
const claims = () => clearDailyEventQuest.mock.calls.map(([{ questType }]) => questType);

/**
 * The hook looks only at the length of `completedQuests`: `[]` means that the daily reward is
 * still open, while `[{}]` counts as claimed.
 */
async function renderHunt(completedQuests: unknown[] = []) {
  jest.spyOn(BackendApis, 'getDailyEventQuestData').mockResolvedValue({
    status: 200,
    data: { questInfo: { adTreasureHuntComplete: completedQuests } },
  });
  const { result } = renderHook(() => useAdTreasureHuntScreen({ goTo, close }));
  // Lets the hook process the quest data before a test opens a slide.
  await act(async () => {});
  // Each function reads `result.current` when called, because the hook returns new functions and
  // slides after a render.
  return {
    kinds: () => result.current.slides.map(({ kind }) => kind),
    showSlide: (index: number) => act(() => result.current.handleSlideVisible(index)),
    open: (index: number) => act(() => result.current.open(index)),
    setIsAdAvailable: (isAvailable: boolean) => result.current.setIsAdAvailable(isAvailable),
  };
}

beforeEach(() => {
  jest.clearAllMocks();
  clearDailyEventQuest.mockResolvedValue({ status: 200, data: { success: true } });
});

const batch = ['treasure', 'treasure', 'ad', 'treasure', 'treasure'];

test('picks images without duplicates', () => {
  // 50 is the size of the whole pool, so a single repeat would make the set smaller.
  expect(new Set(pickTreasures(50)).size).toBe(50);
});

test('adds slides until no ad is available', async () => {
  const feed = await renderHunt();
  // Five slides grow from index 5 - 2 = 3 on, so 2 is too early. Ten slides grow from index 8 on,
  // and without an ad they get just the end slide at index 10. Showing that slide adds nothing
  // more.
  feed.showSlide(2);
  expect(feed.kinds()).toEqual(batch);
  feed.showSlide(3);
  expect(feed.kinds()).toEqual([...batch, ...batch]);
  feed.setIsAdAvailable(false);
  feed.showSlide(8);
  feed.showSlide(10);
  expect(feed.kinds()).toEqual([...batch, ...batch, 'end']);
  await feed.open(10);
  expect(claims()).toEqual(['adTreasureHuntComplete']);
  expect(close).toHaveBeenCalledTimes(1);
});

test.each([
  [
    'claimed once',
    [],
    ['adTreasureHuntIndividual', 'adTreasureHuntComplete', 'adTreasureHuntIndividual'],
  ],
  ['not claimed again', [{}], ['adTreasureHuntIndividual', 'adTreasureHuntIndividual']],
])('after ten slides, the daily reward is %s', async (_label, completedQuests, expected) => {
  const feed = await renderHunt(completedQuests);
  // The feed grows from 5 to 10, 15 and 20 slides, so 10 and 11 are treasures and not the end.
  // Slide 10 is the first that may claim the daily reward; slide 11 must not claim it again.
  for (const index of [3, 8, 13]) feed.showSlide(index);
  await feed.open(10);
  await feed.open(11);
  expect(claims()).toEqual(expected);
  expect(goTo).toHaveBeenLastCalledWith(12);
});

test('stays on a treasure if the response is lost, and ends the hunt if the reward is refused', async () => {
  const feed = await renderHunt();
  // No response means an unknown outcome: the slide stays in place and can be opened again.
  clearDailyEventQuest.mockResolvedValueOnce(undefined);
  expect(await feed.open(0)).toBe(false);
  expect(alert).toHaveBeenCalledTimes(1);
  expect(goTo).not.toHaveBeenCalled();

  // A refusal is a known outcome, so the hunt moves on to slide 1. It also stops new batches,
  // which is why slide 3 then brings the end slide.
  clearDailyEventQuest.mockResolvedValueOnce({ status: 200, data: { success: false } });
  await feed.open(0);
  expect(goTo).toHaveBeenCalledWith(1);
  feed.showSlide(3);
  expect(feed.kinds().at(-1)).toBe('end');

  // The end slide closes the screen even if its reward is refused.
  clearDailyEventQuest.mockResolvedValueOnce({ status: 200, data: { success: false } });
  await feed.open(feed.kinds().length - 1);
  expect(close).toHaveBeenCalledTimes(1);
});
