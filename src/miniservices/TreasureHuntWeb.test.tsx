/*
 * Runs the treasure hunt screen against a simulated web page: each test opens it through
 * `openService`, sends a page message, and checks the replies, the dialogs or the remaining
 * screens. The position and photo modules are replaced, so no test depends on a device. Opening
 * the screen passes the real `isGameAvailable` check, so the user and toggles must allow the game
 * before a message can have an effect.
 */
import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import * as serviceBackends from '../net/miniServiceBackends';
import { writeClipboard } from '../platform/clipboard';
import { alert } from '../platform/dialogs';
import { openAppSettings } from '../platform/links';
import { answerDialog } from '../platform/pressInTest';
import { shareText } from '../platform/shareSheet';
import { UserStore } from '../stores/UserStore';
import { openService, watermelonGameParams } from './serviceInTest';
import { TreasureHuntWeb } from './TreasureHuntWeb';

// The fixed position lets the tests compare whole messages, coordinates included.
jest.mock('../platform/location', () => ({
  currentPosition: async () => ({ latitude: 37, longitude: 127 }),
}));
// One empty photo is enough, because the upload itself is mocked below and `preparePhoto` hands
// back what it gets.
jest.mock('../platform/photoPicker', () => ({
  pickPhotos: async () => [{}],
  preparePhoto: async (photo: object) => photo,
}));

const open = () => openService('TreasureHuntWeb', TreasureHuntWeb, watermelonGameParams);

// The three requests differ only in the type of the reply. The misspelled type is the one the page
// listens for, so it must stay as it is.
test.each([
  ['findTreasure', 'treasureHuntGPSData'],
  ['launchGPS', 'treadureHuntLaunchGPSUpdate'],
  ['requestAuthorization', 'THAuthorizeResult'],
])("responds to %s with the user's position", async (type, expectedType) => {
  const page = open();
  await page.sendMessage({ type });
  const gpsData = { latitude: 37, longitude: 127 };
  expect(page.receivedMessages).toEqual([{ type: expectedType, data: { gpsData } }]);
});

test('navigateToSettings offers to open the settings or to leave', async () => {
  const page = open();
  await page.sendMessage({ type: 'navigateToSettings' });
  await answerDialog('확인');
  expect(openAppSettings).toHaveBeenCalledTimes(1);
  expect(page.screens()).toContain('TreasureHuntWeb');
  // Cancelling must close the game, while confirming above left it on the stack.
  await answerDialog('취소');
  expect(page.screens()).toEqual(['Home', 'List']);
});

test('copyAndGenerateLink copies text and link without opening the share sheet', async () => {
  const data = { shareType: 'a', title: '양파' };
  await open().sendMessage({ type: 'copyAndGenerateLink', data });
  // The `s` flag lets `.` cross line breaks: the title has to be the first line, and the short
  // link has to end a later one.
  expect(writeClipboard).toHaveBeenCalledWith(expect.stringMatching(/^양파\n.*short\n/s));
  expect(shareText).not.toHaveBeenCalled();
});

test('tells the backend when the user closes the game', async () => {
  const THrecordLeftAt = jest.spyOn(BackendApis, 'THrecordLeftAt').mockResolvedValue(undefined);
  const page = open();
  await page.sendMessage({ type: 'close' });
  await answerDialog('종료');
  expect(THrecordLeftAt).toHaveBeenCalledTimes(1);
  expect(page.screens()).toEqual(['Home', 'List']);
});

// Only status 200 leads to `imageUploadDone`. For 201 and 202 the page has seen nothing but the
// start until the user answers the dialog.
test.each([
  [200, ['imageUploadStart', 'imageUploadDone'], undefined],
  [201, ['imageUploadStart'], '날짜가 확인이 안되는 사진이에요!'],
  [202, ['imageUploadStart'], '링크가 확인이 안되는 사진이에요!'],
])(
  'tells the page the result of a photo upload with response status %i',
  async (status, expectedTypes, reason) => {
    jest.spyOn(serviceBackends, 'uploadTreasureHuntProof').mockResolvedValue({ status } as never);
    const page = open();
    await page.sendMessage({ type: 'uploadImage' });
    expect(page.types()).toEqual(expectedTypes);
    if (!reason) return;
    const [title, message] = jest.mocked(alert).mock.calls[0]!;
    expect([title, message]).toEqual(['인증샷 사진 업로드 실패', expect.stringContaining(reason)]);
    // The page hears about the failure only after the user confirms the dialog, so the types are
    // compared once before and once after.
    await answerDialog('확인');
    expect(page.types()).toEqual([...expectedTypes, 'imageUploadFailed']);
  },
);

test("doesn't respond to the message `ready` of the game Frundle", async () => {
  // Without this toggle the word game is closed, and the test would pass without ever reaching the
  // `ready` handler.
  UserStore.setToggles([{ isFrundleQuickLinkOn: true }]);
  const eventPageMapping = { redirectUrl: `${AppConfig.webUrl}/frundle/` };
  const page = openService('TreasureHuntWeb', TreasureHuntWeb, { eventPageMapping });
  await page.sendMessage({ type: 'ready' });
  expect(page.receivedMessages).toEqual([]);
});
