import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { press } from '../platform/pressInTest';
import { ToastStore } from '../stores/ToastStore';
import { UserStore } from '../stores/UserStore';
import { GrovioBridgeScreen, GrovioCoffeeEventScreen } from './GrovioBridgeScreen';

const open = (name: string) =>
  openScreen({ Home: null, GrovioBridgeScreen, GrovioCoffeeEventScreen, GrovioMain: null }, name);

const event = { shareType: 'zumivoWeb_GrovioCoffeeEvent' };
const running = { status: 200, data: { _id: 'game', itemType: 'tomato' } };
const noFarm = { status: 200, data: {} };

test.each([
  ['who has a farm', 'GrovioBridgeScreen', running, { isAlreadyExist: true, itemType: 'tomato' }],
  ['who has no farm', 'GrovioBridgeScreen', noFarm, { isAlreadyExist: false }],
  [
    'who comes from the event page and has no farm',
    'GrovioCoffeeEventScreen',
    noFarm,
    { isAlreadyExist: false, ...event },
  ],
])('opens the game for a user %s', async (_label, name, response, expected) => {
  jest.spyOn(BackendApis, 'getSpecificOngoingGrovioInfo').mockResolvedValue(response as never);
  const log = jest.spyOn(BackendApis, 'recordEventLog').mockResolvedValue(undefined as never);
  UserStore.setToggles([{ GrovioCoffeeEvent: true }]);
  await open(name);
  fireEvent.press(screen.getByText('그로비오 시작하기'));
  await waitForScreen('GrovioMain');
  expect(navigationRef.getCurrentRoute()?.params).toEqual({
    enteringType: 'normal',
    previous_screen_name: name,
    ...expected,
  });
  expect(log).toHaveBeenCalledWith('campaignPage', name);
});

test.each([
  ['GrovioBridgeScreen', 'GrovioBridgeScreen'],
  ['GrovioCoffeeEventScreen', event.shareType],
])("a link shared on %s is logged with that page's `shareType`", async (name, shareType) => {
  const uploadUserLinkUsage = jest
    .spyOn(UserStore, 'uploadUserLinkUsage')
    .mockResolvedValue(undefined as never);
  UserStore.setToggles([{ GrovioCoffeeEvent: true }]);
  await open(name);
  fireEvent.press(screen.getByLabelText('공유'));
  await waitFor(() => expect(uploadUserLinkUsage.mock.calls[0]?.[1]).toMatchObject({ shareType }));
});

test('stays on the screen and shows a toast if the farm request fails', async () => {
  jest.spyOn(BackendApis, 'getSpecificOngoingGrovioInfo').mockResolvedValue(undefined);
  await open('GrovioBridgeScreen');
  fireEvent.press(screen.getByText('그로비오 시작하기'));
  await waitFor(() => expect(ToastStore.toasts).toHaveLength(1));
  expect(navigationRef.getCurrentRoute()?.name).toBe('GrovioBridgeScreen');
});

test("hides the start button of an event when the event's toggle is a string instead of a boolean", async () => {
  UserStore.setToggles([]);
  const data = [{ GrovioCoffeeEvent: 'true' }];
  jest.spyOn(BackendApis, 'getCurrentToggles').mockResolvedValue({ status: 200, data });
  await open('GrovioCoffeeEventScreen');
  expect(screen.queryByText('그로비오 시작하기')).toBeNull();
  await press('확인');
  await waitForScreen('Home');
});
