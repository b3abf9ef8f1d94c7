import { screen, waitFor } from '@testing-library/react-native';
import { AdMobAdManager } from '../ads/AdMobAdManager';
import { alert } from '../platform/dialogs';
import { sendKakaoMessage } from '../platform/kakaoShare';
import { checkPermission, requestPermission } from '../platform/permissions';
import { shareText } from '../platform/shareSheet';
import { UserStore } from '../stores/UserStore';
import { Jolvy } from './Jolvy';
import { openService } from './serviceInTest';

test('a puzzle that is shared without words has the usual ones', async () => {
  await openService('Jolvy', Jolvy).sendMessage({ type: 'share', data: { shareType: 'a' } });
  expect(shareText).toHaveBeenCalledWith(expect.stringMatching(/^\[두뇌훈련\] 주미보/));
});

test('Kakao tells the puzzles’ backend for whom a link was sent', async () => {
  const data = { shareType: 'a', templateId: 'quiz', isThirdParty: true };
  await openService('Jolvy', Jolvy).sendMessage({ type: 'kakaoShare', data });
  expect(jest.mocked(sendKakaoMessage).mock.calls[0]![0]).toMatchObject({
    templateId: 'quiz',
    serverCallbackArgs: { isThirdParty: 'true' },
  });
});

test('the ads of the puzzles end with them', () => {
  const cleanup = jest.spyOn(AdMobAdManager, 'cleanup').mockImplementation(() => {});
  openService('Jolvy', Jolvy);
  expect(cleanup).not.toHaveBeenCalled();
  screen.unmount();
  expect(cleanup).toHaveBeenCalledTimes(1);
});

test.each([
  ['known', 200, [{ type: 'contacts' }], 0],
  ['not known', 500, [], 1],
])(
  'a page hears of friends only when their service has %s them',
  async (_label, status, expectedMessages, alerts) => {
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
  },
);

test('a page gets no phone book from who refuses it', async () => {
  jest.mocked(checkPermission).mockResolvedValue('denied');
  jest.mocked(requestPermission).mockResolvedValue('denied');
  const page = openService('Jolvy', Jolvy);
  await page.sendMessage({ type: 'checkContactPermission' });
  expect(page.receivedMessages).toEqual([]);
  expect(alert).toHaveBeenCalledWith('알림', expect.stringContaining('연락처'), expect.anything());
});
