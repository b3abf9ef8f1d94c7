/*
 * Plays through a live broadcast screen with a simulated web view, fake timers and mocked backend
 * calls. The tests cover watching and claiming the reward, moving to the next broadcast, the
 * messages when there is none, and the routes left after closing. Time moves only when a test
 * advances it, and a page counts as loaded one second after its load ends.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppConfig } from '../../config/AppConfig';
import { navigationRef } from '../../navigation/navigationRef';
import { getScreenNames, renderMainStack } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { renderHostInTest } from '../../webview/renderHostInTest';
import { VimzaScreen } from './VimzaScreen';

// Replaced so that the tests can read which failure was shown.
jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));

test.each([
  ['replaces the current one', false, ['Home', 'List', 'VimzaScreen']],
  ["isn't opened if the user leaves before it loads", true, ['Home', 'List']],
])('the next broadcast %s', async (_label, hasLeft, screens) => {
  jest.useFakeTimers();
  const live = { id: '1', liveUrl: 'https://live.example/1', rewardStatus: 'RECEIVED' };
  // Filled in by the promise below, so the test decides when the response arrives and can let the
  // user leave before it does.
  let respond = (_response: object) => {};
  jest.spyOn(BackendApis, 'getOngoingLiveList').mockReturnValue(
    new Promise((resolve) => {
      respond = resolve as typeof respond;
    }),
  );
  const host = renderHostInTest('VimzaScreen', VimzaScreen, live);
  act(() => host.webView().onLoadEnd());
  // The button is disabled while the page is loading, so the settling second has to pass before
  // the press.
  act(() => jest.advanceTimersByTime(1000));
  fireEvent.press(screen.getByText('다음 광고 보기'));
  if (hasLeft) host.pressBack();
  const content = [live, { ...live, id: '2', liveUrl: 'https://live.example/2' }];
  // The list holds the current broadcast and one other, so the other is the next.
  await act(async () => respond({ responseType: 'SUCCESS', data: { content } }));
  expect(host.screens()).toEqual(screens);
  if (!hasLeft) expect(host.webView().source.uri).toBe('https://live.example/2');
});

test('rewards five seconds of watching, and then offers the next broadcast', async () => {
  jest.useFakeTimers();
  UserStore.changeUserInfo({ _id: 'user' });
  const lives = ['1', '2', '3'].map((id) => ({ id, liveUrl: `https://live.example/${id}` }));
  jest
    .spyOn(BackendApis, 'getOngoingLiveList')
    .mockResolvedValue({ responseType: 'SUCCESS', data: { content: lives } } as never);
  const postAdReward = jest.spyOn(BackendApis, 'postAdReward').mockResolvedValue({
    responseType: 'SUCCESS',
    data: { success: true, rewards: [{ itemType: 'water', amount: 30 }] },
  });
  // Starts with the last of three broadcasts, so that the final step has to wrap around to the
  // first.
  const host = renderHostInTest('VimzaScreen', VimzaScreen, lives[2]!);
  // A page that redirects within a second doesn't count as loaded yet.
  act(() => host.webView().onLoadEnd());
  // Starts a new load before the second is over, which must cancel the first `onLoadEnd`.
  act(() => host.webView().onLoadStart({ nativeEvent: { loading: true } }));
  act(() => jest.advanceTimersByTime(1000));
  // `getByText` throws if nothing matches, so the bare call works as a check.
  screen.getByText('라이브 로딩 중...');
  act(() => host.webView().onLoadEnd());
  const advanceSeconds = async (seconds: number) => {
    // Each second gets its own `act`, so React applies the state changes of one tick before the
    // next one.
    for (let left = seconds; left; left--) await act(async () => jest.advanceTimersByTime(1000));
  };
  // This second only lets the page settle; the countdown begins after it.
  await advanceSeconds(1);
  // Four of the five seconds are watched, so the label must still ask for one.
  await advanceSeconds(4);
  screen.getByText('1초 보고 보상 받기');
  await advanceSeconds(1);
  // Applies to a single call. The first claim is refused, and the second falls back to the
  // successful response set up above.
  postAdReward.mockResolvedValueOnce({
    responseType: 'SUCCESS',
    data: { success: false, rewards: [] },
  });
  const pressButton = () =>
    act(async () => fireEvent.press(screen.getByText('5초 보기 완료! 보상 받기')));
  await pressButton();
  expect(alert).toHaveBeenCalledWith('보상 받기 실패', expect.anything());
  // The same button works again, because a refused claim leaves the reward open.
  await pressButton();
  expect(postAdReward.mock.calls[0]![0]).toMatchObject({ adId: '3', userId: 'user' });
  screen.getByText('물 30g');
  // Matches the two seconds after which the popup closes itself.
  await advanceSeconds(2);
  expect(screen.queryByText('물 30g')).toBeNull();
  await act(async () => fireEvent.press(screen.getByText('다음 광고 보기')));
  // Broadcast 3 has index 2, and (2 + 1) % 3 = 0 leads back to broadcast 1.
  expect(host.webView().source.uri).toBe('https://live.example/1');
});

// An empty `data` means different things here: with `SUCCESS` the list counts as empty, while any
// other response type is a loading failure.
test.each([
  ['there is no other broadcast', 'SUCCESS', ['다음 라이브 방송이 없어요.']],
  [
    'the broadcasts could not be loaded',
    'ERROR',
    ['라이브 방송 정보를 불러올 수 없어요.', '잠시 후 다시 시도해주세요.'],
  ],
])('tells the user if %s', async (_label, responseType, message) => {
  jest.useFakeTimers();
  jest
    .spyOn(BackendApis, 'getOngoingLiveList')
    .mockResolvedValue({ responseType, data: {} } as never);
  // With the status `RECEIVED` the screen offers the next broadcast without a countdown or a
  // claim.
  const live = { id: '1', liveUrl: 'https://live.example/1', rewardStatus: 'RECEIVED' };
  const host = renderHostInTest('VimzaScreen', VimzaScreen, live);
  act(() => host.webView().onLoadEnd());
  act(() => jest.advanceTimersByTime(1000));
  await act(async () => fireEvent.press(screen.getByText('다음 광고 보기')));
  expect(alert).toHaveBeenLastCalledWith(...message);
});

test('closing a broadcast opens the Vimza page', async () => {
  // The stack contains a web page directly below the broadcast, which closing must replace rather
  // than leave underneath.
  const routes = [
    { name: 'Home' },
    { name: 'WebviewScreen', params: { url: 'https://live.example/list' } },
    { name: 'VimzaScreen', params: { id: '7', liveUrl: 'https://live.example/7' } },
  ];
  renderMainStack({ Home: null, WebviewScreen: null, VimzaScreen }, routes);
  fireEvent.press(screen.getByLabelText('뒤로가기'));
  // Still one `WebviewScreen`: the old one is dropped, and the URL checked below proves that the
  // remaining one is new.
  expect(getScreenNames()).toEqual(['Home', 'WebviewScreen']);
  const url = `${AppConfig.vimzaUrl}/vimza/7`;
  expect(navigationRef.getCurrentRoute()).toMatchObject({ params: { url } });
});
