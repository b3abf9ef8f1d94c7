import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/openScreen';
import { MainStackStore } from '../../stores/MainStackStore';
import { ModalStore } from '../../stores/ModalStore';
import { signInForTest } from '../../stores/signInForTest';
import { UserStore } from '../../stores/UserStore';
import { QuickLinkTab } from './QuickLinkTab';

const backend = testBackend();

const targets = [
  'BestDealScreen',
  'Drama',
  'GrovioMain',
  'Jolvy',
  'KeshoScreen',
  'LokriScreen',
  'MainBottomTabNavigator',
  'PemziScreen',
  'ReviewGatherScreen',
  'TreasureHuntWeb',
  'WebScreen',
  'WebviewScreen',
];
async function open(member: object) {
  await signInForTest(backend, member);
  await UserStore.loadToggles();
  const others = Object.fromEntries(targets.map((name) => [name, null]));
  await openScreen({ Home: QuickLinkTab, ...others });
}
const press = async (text: string) => {
  const link = await screen.findByText(text);
  await act(async () => fireEvent.press(link));
};
const endingWith = (address: string) => ({ url: expect.stringMatching(`${address}$`) });
const eventPage = (eventPageName: string, ending = '') => ({
  eventPageMapping: { eventPageName, redirectUrl: expect.stringContaining(ending) },
});

test('each quick link leads a member to its own service', async () => {
  await open({});
  for (const [text, name, params] of [
    ['타임특가', 'WebviewScreen', endingWith('/deals/time-deal')],
    ['출석체크', 'WebScreen', eventPage('dailyCheckIn', 'journeyBlock=WebScreen_QuickLinkTab')],
    ['그로비오', 'GrovioMain', { isAlreadyExist: false }],
    ['양파게임', 'TreasureHuntWeb', eventPage('watermelon')],
    ['토브카', 'PemziScreen', {}],
    ['케쇼', 'KeshoScreen', {}],
    ['웸파', 'WebScreen', eventPage('wempa', 'journeyBlock=Wempa_QuickLinkTab')],
    ['두뇌훈련', 'Jolvy', {}],
    ['로크리', 'LokriScreen', { path: '/lokri/main' }],
    ['빔자', 'WebviewScreen', endingWith('/vimza')],
    ['숏드라마', 'Drama', {}],
    ['팀구매', 'MainBottomTabNavigator', { screen: 'MainCImminentScreen' }],
    ['구매후기', 'ReviewGatherScreen', {}],
    ['최저가', 'WebviewScreen', endingWith('/deals/price-lab/home')],
  ] as const) {
    await press(text);
    await waitFor(() => expect(navigationRef.getCurrentRoute()).toMatchObject({ name, params }));
    await act(async () => navigationRef.goBack());
  }
});

test('a guest is invited to what only members have', async () => {
  await open({ needsLogin: true });
  const invitations = () => [
    MainStackStore.showCheckInSignUpNudge,
    MainStackStore.showPedometerSignUpNudge,
    ModalStore.loginModalState.visible && ModalStore.loginModalState.type,
  ];
  for (const [text, expected] of [
    ['출석체크', [true, false, false]],
    ['토브카', [true, true, false]],
    ['양파게임', [true, true, 'NonSignUpUserCoupon']],
    ['로크리', [true, true, 'NonSignUpLokri']],
    ['웸파', [true, true, 'NonSignUpUserCoupon']],
  ] as const) {
    await press(text);
    expect(invitations()).toEqual(expected);
  }
  expect(navigationRef.getCurrentRoute()!.name).toBe('Home');
  await press('그로비오');
  await screen.findByText('농작물이 집으로 배송돼요!');
});
