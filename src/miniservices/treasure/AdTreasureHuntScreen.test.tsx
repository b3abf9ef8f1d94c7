/*
 * Drives the pager together with its real hook, replacing the backend calls and the list's
 * scrolling. One press on the first treasure has to produce a single claim, a toast, the done
 * label and a scroll; later scroll events check how the list grows.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { getScreenNames, openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { press } from '../../platform/pressInTest';
import { ToastStore } from '../../stores/ToastStore';
import { AdTreasureHuntScreen } from './AdTreasureHuntScreen';

test('an opened treasure is marked as done, and the next slide scrolls into view', async () => {
  const clearDailyEventQuest = jest.spyOn(BackendApis, 'clearDailyEventQuest');
  clearDailyEventQuest.mockResolvedValue({
    status: 200,
    data: { success: true, rewardInfo: { water: 1 } },
  });
  jest.spyOn(BackendApis, 'getDailyEventQuestData').mockResolvedValue(undefined);
  await openScreen({ Home: null, AdTreasureHuntScreen }, 'AdTreasureHuntScreen');
  const list = screen.UNSAFE_getByType(FlatList);
  const layout = { x: 0, y: 0, width: 390, height: 800 };
  // The test renderer measures nothing, so the height would stay 0 and the list would have no
  // data. This event makes each page 800 high.
  await act(async () => list.props.onLayout({ nativeEvent: { layout } }));
  const scroll = jest.spyOn(FlatList.prototype, 'scrollToOffset').mockImplementation(() => {});
  const [first] = screen.getAllByText('물 1g 받기');
  await act(async () => fireEvent.press(first!));
  screen.getByText('완료됨');
  expect(clearDailyEventQuest).toHaveBeenCalledTimes(1);
  expect(ToastStore.toasts).toHaveLength(1);
  // Opening slide 0 leads to slide 1, so the offset is 1 * 800.
  expect(scroll).toHaveBeenCalledWith({ offset: 800, animated: true });
  const countSlidesAfter = async (slide: number) => {
    const contentOffset = { x: 0, y: slide * 800 };
    await act(async () => list.props.onScroll({ nativeEvent: { contentOffset } }));
    return screen.UNSAFE_getByType(FlatList).props.data.length;
  };
  // With five slides, loading starts at index 5 - 2 = 3, so slide 1 adds nothing. Slide 3 adds one
  // end slide and not a batch of five, because no ad was reported as available.
  expect([await countSlidesAfter(1), await countSlidesAfter(3)]).toEqual([5, 6]);
  await press('뒤로가기');
  expect(getScreenNames()).toEqual(['Home']);
});
