import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { pickTreasures } from './treasures';
import { useAdTreasureHuntScreen } from './useAdTreasureHuntScreen';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));

const clear = jest.spyOn(BackendApis, 'clearDailyEventQuest');
const goTo = jest.fn();
const close = jest.fn();
const claims = () => clear.mock.calls.map(([{ questType }]) => questType);

async function hunt(done: unknown[] = []) {
  jest.spyOn(BackendApis, 'getDailyEventQuestData').mockResolvedValue({
    status: 200,
    data: { questInfo: { adTreasureHuntComplete: done } },
  });
  const { result } = renderHook(() => useAdTreasureHuntScreen({ goTo, close }));
  await act(async () => {});
  return {
    kinds: () => result.current.slides.map(({ kind }) => kind),
    see: (index: number) => act(() => result.current.see(index)),
    open: (index: number) => act(() => result.current.open(index)),
    setIsAdAvailable: (isAvailable: boolean) => result.current.setIsAdAvailable(isAvailable),
  };
}

beforeEach(() => {
  jest.clearAllMocks();
  clear.mockResolvedValue({ status: 200, data: { success: true } });
});

const batch = ['treasure', 'treasure', 'ad', 'treasure', 'treasure'];

test('no treasure comes twice at once', () => {
  expect(new Set(pickTreasures(50)).size).toBe(50);
});

test('goes on while there are ads, and ends when one fails', async () => {
  const feed = await hunt();
  feed.see(2);
  expect(feed.kinds()).toEqual(batch);
  feed.see(3);
  expect(feed.kinds()).toEqual([...batch, ...batch]);
  feed.setIsAdAvailable(false);
  feed.see(8);
  feed.see(10);
  expect(feed.kinds()).toEqual([...batch, ...batch, 'end']);
  await feed.open(10);
  expect(claims()).toEqual(['adTreasureHuntComplete']);
  expect(close).toHaveBeenCalledTimes(1);
});

test.each([
  ['once', [], ['adTreasureHuntIndividual', 'adTreasureHuntComplete', 'adTreasureHuntIndividual']],
  ['not again', [{}], ['adTreasureHuntIndividual', 'adTreasureHuntIndividual']],
])('after ten slides the day is rewarded %s', async (_case, done, expected) => {
  const feed = await hunt(done);
  for (const index of [3, 8, 13]) feed.see(index);
  await feed.open(10);
  await feed.open(11);
  expect(claims()).toEqual(expected);
  expect(goTo).toHaveBeenLastCalledWith(12);
});

test('stays when the game does not answer, and comes to its end when that has nothing more', async () => {
  const feed = await hunt();
  clear.mockResolvedValueOnce(undefined);
  expect(await feed.open(0)).toBe(false);
  expect(alert).toHaveBeenCalledTimes(1);
  expect(goTo).not.toHaveBeenCalled();

  clear.mockResolvedValueOnce({ status: 200, data: { success: false } });
  await feed.open(0);
  expect(goTo).toHaveBeenCalledWith(1);
  feed.see(3);
  expect(feed.kinds().at(-1)).toBe('end');

  clear.mockResolvedValueOnce({ status: 200, data: { success: false } });
  await feed.open(feed.kinds().length - 1);
  expect(close).toHaveBeenCalledTimes(1);
});
