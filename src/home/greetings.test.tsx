import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/openScreen';
import { BackendApis } from '../net/BackendApis';
import { GreetingStore } from '../stores/GreetingStore';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { AdBottomSheet } from './AdBottomSheet';
import { MainImageSheet } from './imageSheet/MainImageSheet';

const backend = testBackend();

const press = async (text: string) => {
  const button = await screen.findByText(text);
  await act(async () => fireEvent.press(button));
};

const offer = (landingUrl: string) => ({
  adType: 'PMF_BOTTOM_SHEET',
  mainText: '오늘의 순위',
  landingUrl,
});
async function openHome(landingUrl: string) {
  const path = '/assistant/bottomsheet';
  await backend.local('rules', { path, body: { status: 200, data: offer(landingUrl) } });
  await signInForTest(backend);
  UserStore.setCurrentScreenName('추천');
  const targets = { BestDealScreen: null, GrovioMain: null, WebviewScreen: null };
  await openScreen({ Home: AdBottomSheet, ...targets });
}

test.each([
  ['https://shop.example/sale', 'WebviewScreen', { url: 'https://shop.example/sale' }],
  ['GrovioMain', 'GrovioMain', { isAlreadyExist: false }],
  ['BestDealScreen', 'BestDealScreen', {}],
])('the offer of the day leads to %s', async (landingUrl, name, params) => {
  await openHome(landingUrl);
  await press('바로가기');
  await waitFor(() => expect(navigationRef.getCurrentRoute()).toMatchObject({ name, params }));
});

test('who has seen enough offers for today gets none before tomorrow', async () => {
  await openHome('BestDealScreen');
  await press('오늘 하루 그만 보기');
  await waitFor(() => expect(GreetingStore.shown).toBeUndefined());
  screen.unmount();

  await openScreen({ Home: AdBottomSheet });
  await act(() => BackendApis.getAssistantBottomSheet());
  // The first home has asked, and now the test: the second home hasn't.
  expect(await backend.heard('/assistant/bottomsheet', 2)).toHaveLength(2);
});

test.each([
  [false, 'mainRBSheetBlockedForToday'],
  [true, 'mainRBSheetForNBBlocked'],
])('who has seen enough news for today is left alone, a guest: %s', async (needsLogin, mark) => {
  const toggles = [{ MainRawBottomSheet: true }];
  await backend.local('act', { do: 'toggles', toggles });
  await signInForTest(backend, { needsLogin });
  await UserStore.loadToggles();
  act(() => {
    UserStore.setImageRBSheets([{ screen: 'BestDealScreen', title: '순위' }] as never);
    UserStore.setLoadedIsLeftUser(true);
    UserStore.setCurrentScreenName('추천');
  });
  await openScreen({ Home: MainImageSheet });
  await press('오늘 그만보기');
  const body = expect.objectContaining({ permanentMarkType: mark });
  expect(await backend.heard('/users/log-permanent-marks')).toMatchObject([{ body }]);
});
