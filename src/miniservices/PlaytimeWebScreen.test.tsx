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
Object.assign(AppConfig, { adjoeAndroidSdkHash: 'hash' });

const open = (params?: object) =>
  openScreen({ Home: null, PlaytimeWebScreen }, 'PlaytimeWebScreen', { params });

test('asks guests to sign in', async () => {
  await open();
  screen.getByText('로그인 후 다시 실행해주세요.');
  expect(showCatalog).not.toHaveBeenCalled();
});

test('the user can retry if the games fail to open', async () => {
  init.mockRejectedValueOnce(new Error('no network'));
  await open({ userId: 'user', placement: 'farm' });
  await press('다시 시도');
  await waitFor(() => expect(showCatalog).toHaveBeenCalledTimes(1));
  expect(init).toHaveBeenLastCalledWith(
    'hash',
    expect.objectContaining({
      userId: 'user',
      playtimeParams: expect.objectContaining({ placement: 'farm', uaChannel: 'grovio_selmu' }),
    }),
  );
  expect(showCatalog).toHaveBeenCalledWith(expect.objectContaining({ placement: 'farm' }));
});

test('closes the screen when the user returns from the games', async () => {
  const changeAppState = appStateInTest();
  await open({ userId: 'user' });
  await waitFor(() => expect(showCatalog).toHaveBeenCalledTimes(1));
  await act(async () => changeAppState('background'));
  expect(getScreenNames()).toEqual(['Home', 'PlaytimeWebScreen']);
  await act(async () => changeAppState('active'));
  expect(getScreenNames()).toEqual(['Home']);
});
