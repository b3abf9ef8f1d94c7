import { screen, waitFor } from '@testing-library/react-native';
import { AdMobAdManager } from '../ads/AdMobAdManager';
import { alert } from '../platform/dialogs';
import { shareKakaoMessage } from '../platform/kakaoShare';
import { checkPermission, requestPermission } from '../platform/permissions';
import { shareText } from '../platform/shareSheet';
import { UserStore } from '../stores/UserStore';
import { Jolvy } from './Jolvy';
import { openService } from './serviceInTest';

test('shares the default title if the page sends no title', async () => {
  await openService('Jolvy', Jolvy).sendMessage({ type: 'share', data: { shareType: 'a' } });
  expect(shareText).toHaveBeenCalledWith(expect.stringMatching(/^\[두뇌훈련\] 주미보/));
});

test("passes the page's `isThirdParty` value on to KakaoTalk", async () => {
  const data = { shareType: 'a', templateId: 'quiz', isThirdParty: true };
  await openService('Jolvy', Jolvy).sendMessage({ type: 'kakaoShare', data });
  expect(jest.mocked(shareKakaoMessage).mock.calls[0]![0]).toMatchObject({
    templateId: 'quiz',
    serverCallbackArgs: { isThirdParty: 'true' },
  });
});

test('cleans up its ads on unmount', () => {
  const cleanup = jest.spyOn(AdMobAdManager, 'cleanup').mockImplementation(() => {});
  openService('Jolvy', Jolvy);
  expect(cleanup).not.toHaveBeenCalled();
  screen.unmount();
  expect(cleanup).toHaveBeenCalledTimes(1);
});

test.each([
  ['tells the page that contacts were uploaded', 200, [{ type: 'contacts' }], 0],
  ['shows an alert if the upload of contacts fails', 500, [], 1],
])('%s', async (_label, status, expectedMessages, alerts) => {
  jest.spyOn(UserStore, 'uploadShortsContacts').mockResolvedValue({ status } as never);
  const page = openService('Jolvy', Jolvy);
  page.goTo(`${page.uri}#uploadContacts`);
  await waitFor(() => {
    expect(page.receivedMessages).toEqual(expectedMessages);
    expect(alert).toHaveBeenCalledTimes(alerts);
  });
  expect([UserStore.isLoadingContact, UserStore.isBackgroundForNecessaryUtils]).toEqual([
    false,
    false,
  ]);
});

test('shows an alert and sends no contacts if the permission is denied', async () => {
  jest.mocked(checkPermission).mockResolvedValue('denied');
  jest.mocked(requestPermission).mockResolvedValue('denied');
  const page = openService('Jolvy', Jolvy);
  await page.sendMessage({ type: 'checkContactPermission' });
  expect(page.receivedMessages).toEqual([]);
  expect(alert).toHaveBeenCalledWith('알림', expect.stringContaining('연락처'), expect.anything());
});
