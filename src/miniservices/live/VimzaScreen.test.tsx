import { act, fireEvent, screen } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import { showHostInTest } from '../../webview/showHostInTest';
import { VimzaScreen } from './VimzaScreen';

test.each([
  ['takes the place of the last one', false, ['Home', 'List', 'VimzaScreen']],
  ['that comes late opens nothing for a user who has left', true, ['Home', 'List']],
])('a broadcast %s', async (_case, hasLeft, screens) => {
  jest.useFakeTimers();
  const live = { id: '1', liveUrl: 'https://live.example/1', rewardStatus: 'RECEIVED' };
  let answer = (_lives: object) => {};
  jest.spyOn(BackendApis, 'getOngoingLiveList').mockReturnValue(
    new Promise((done) => {
      answer = done as typeof answer;
    }),
  );
  const host = showHostInTest('VimzaScreen', VimzaScreen, live);
  act(() => host.webView().onLoadEnd());
  act(() => jest.advanceTimersByTime(1000));
  fireEvent.press(screen.getByText('다음 광고 보기'));
  if (hasLeft) host.pressBack();
  const content = [live, { ...live, id: '2', liveUrl: 'https://live.example/2' }];
  await act(async () => answer({ responseType: 'SUCCESS', data: { content } }));
  expect(host.screens()).toEqual(screens);
  if (!hasLeft) expect(host.webView().source.uri).toBe('https://live.example/2');
});
