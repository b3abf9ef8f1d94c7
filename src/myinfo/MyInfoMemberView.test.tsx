import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { testBackend } from '../../backend/startTestBackend';
import { CatalogProductList } from '../catalog/CatalogProductList';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import { ModalStore } from '../stores/ModalStore';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { MyInfoMemberView } from './MyInfoMemberView';

jest.mock('../catalog/CatalogProductList', () => ({
  CatalogProductList: ({ headerSections }: ComponentProps<typeof CatalogProductList>) => {
    const { createElement, Fragment } = jest.requireActual('react');
    return headerSections!.map(({ key, render }) =>
      createElement(Fragment, { key }, render({ index: 0, target: 'Cell' })),
    );
  },
}));
// A popup waits a moment for whatever else may come.
jest.mock('../welcome/useAutoPopup', () => ({
  useAutoPopup: (_greeting: string, isDue: boolean) => isDue,
}));

const backend = testBackend();

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();
const targets = { ModifyMyInfo: null, NoticeListScreen: null, Settings: null };
const open = async (member: object) => {
  await signInForTest(backend, member);
  UserStore.setCurrentScreenName('MainBMyInfoScreen');
  await openScreen({ MyInfoMemberView, ...targets });
};

test.each([
  ['is new here', true, true, {}],
  ['has seen them', true, false, { permanentMarks: { onboardingRBSheetOpened: true } }],
  ['has only just joined', true, false, { pushNotificationSetting: { showMarketingResult: true } }],
  ['is through', false, false, { permanentMarks: { onboardingQuestDone: true } }],
  ['has been here for long', false, false, { registeredAt: daysAgo(9) }],
])(
  'a member who %s is offered the first quests (%s), in a sheet that opens by itself (%s)',
  async (_label, areOffered, isOpen, member) => {
    await open({ registeredAt: daysAgo(0), ...member });
    const banner = screen.queryByLabelText('시작 퀘스트를 끝내고 보상 받기');
    expect([banner !== null, ModalStore.onboardingQuestModalState.visible]).toEqual([
      areOffered,
      isOpen,
    ]);
  },
);

test('the own page leads to the notices, the settings and what can be changed, and a pull brings new orders and products', async () => {
  await open({ userName: '김주미' });
  screen.getByText('김주미');
  for (const [words, name] of [
    ['공지사항', 'NoticeListScreen'],
    ['설정', 'Settings'],
    ['내 정보 관리', 'ModifyMyInfo'],
  ] as const) {
    const button = screen.queryByText(words) ?? screen.getByLabelText(words);
    await act(async () => fireEvent.press(button));
    expect(navigationRef.getCurrentRoute()!.name).toBe(name);
    await act(async () => navigationRef.goBack());
  }

  const { length } = await backend.waitForRequests('/orders');
  // Orders that are still on their way would not be asked for anew. The next answer comes after them.
  await act(() => BackendApis.getCurrentDate());
  const list = () => screen.UNSAFE_getByType(CatalogProductList).props;
  const { queryKey, onRefresh } = list();
  await act(async () => onRefresh());
  expect(list().queryKey).not.toBe(queryKey);
  await backend.waitForRequests('/orders', length + 1);
});
