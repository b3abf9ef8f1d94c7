/*
 * Runs the screen against a fake offerwall module, first as a guest and then as a signed-in user.
 * The second test follows the whole course in order: a failed start, a retry, the catalog, and the
 * return to the app.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { AppConfig } from '../config/AppConfig';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import { appStateInTest } from '../platform/appStateInTest';
import { offerwall } from '../platform/offerwall';
import { press } from '../platform/pressInTest';
import { PlaytimeWebScreen } from './PlaytimeWebScreen';

jest.mock('../platform/offerwall', () => ({
  offerwall: { init: jest.fn(), showCatalog: jest.fn() },
}));
const { init, showCatalog } = jest.mocked(offerwall!);
// Without a hash the screen stops with an error before it reaches `init`.
Object.assign(AppConfig, { adjoeAndroidSdkHash: 'hash' });

const open = (params?: object) =>
  openScreen({ Home: null, PlaytimeWebScreen }, 'PlaytimeWebScreen', { params });

test('asks guests to sign in', async () => {
  await open();
  screen.getByText('로그인 후 다시 실행해주세요.');
  expect(showCatalog).not.toHaveBeenCalled();
});

// A single test, because the SDK would stay initialized for the next test.
test('opens the games after a retry, and closes when the user returns to the app', async () => {
  const changeAppState = appStateInTest();
  // Only the first call rejects. The retry gets the mock's default result and succeeds.
  init.mockRejectedValueOnce(new Error('no network'));
  await open({ userId: 'user', placement: 'farm' });
  await press('다시 시도');
  // The catalog opens some time after the retry, because the screen pauses once the SDK has
  // started.
  await waitFor(() => expect(showCatalog).toHaveBeenCalledTimes(1));
  expect(init).toHaveBeenLastCalledWith(
    'hash',
    expect.objectContaining({
      userId: 'user',
      playtimeParams: expect.objectContaining({ placement: 'farm', uaChannel: 'grovio_selmu' }),
    }),
  );
  expect(showCatalog).toHaveBeenCalledWith(expect.objectContaining({ placement: 'farm' }));
  // Leaving the app must not close the screen yet. Only the change back to `active` does.
  await act(async () => changeAppState('background'));
  expect(getScreenNames()).toEqual(['Home', 'PlaytimeWebScreen']);
  await act(async () => changeAppState('active'));
  expect(getScreenNames()).toEqual(['Home']);
});
