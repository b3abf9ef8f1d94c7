import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { renderHostInTest } from '../webview/renderHostInTest';
import { HotIssue } from './HotIssue';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

test("the back button returns to the site's previous page, and closes the screen on the first page", async () => {
  const data = { topBannerText: '오늘의 관심사' };
  jest.spyOn(BackendApis, 'getHotIssueContents').mockResolvedValue({ status: 200, data });
  const page = renderHostInTest('HotIssue', HotIssue, {});
  await screen.findByText('오늘의 관심사');
  expect(page.webView().source).toEqual({ uri: AppConfig.trendsUrl });
  const pressBack = () => fireEvent.press(screen.getByLabelText('뒤로가기'));
  page.goTo(`${AppConfig.trendsUrl}/news`, true);
  pressBack();
  expect(page.view.goBack).toHaveBeenCalledTimes(1);
  expect(page.screens()).toHaveLength(3);
  const log = jest
    .spyOn(BackendApis, 'recordShotGunEventLog')
    .mockResolvedValue(undefined as never);
  act(() => page.webView().onNavigationStateChange({ canGoBack: true, title: '장마' }));
  page.webView().onMessage({ nativeEvent: { data: '{}' } });
  expect(log).toHaveBeenCalledWith('hotIssue', 'click', 'click-장마');
  act(() => page.webView().onError({ nativeEvent: {} }));
  expect(alert).toHaveBeenCalledWith('', expect.stringContaining('네트워크 연결'));
  page.goTo(AppConfig.trendsUrl);
  pressBack();
  expect(page.screens()).toHaveLength(2);
  expect(log).toHaveBeenLastCalledWith('hotIssue', 'out', 'Out Screen');
});
