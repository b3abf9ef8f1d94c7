/*
 * Runs the member's my-info tab against a test backend, with the product list reduced to its
 * header sections. The tests cover when the first quests are offered or opened, where the buttons
 * lead, and what a pull to refresh reloads. Each test signs in through `open`, which also sets the
 * current screen name before it renders.
 */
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
    // Jest hoists `jest.mock` above the imports, so the factory has to load React itself.
    const { createElement, Fragment } = jest.requireActual('react');
    return headerSections!.map(({ key, render }) =>
      createElement(Fragment, { key }, render({ index: 0, target: 'Cell' })),
    );
  },
}));
// Shows popups at once. The real hook waits before it shows a popup.
jest.mock('../welcome/useAutoPopup', () => ({
  useAutoPopup: (_greeting: string, isDue: boolean) => isDue,
}));

const backend = testBackend();

/**
 * A day has 86,400,000 ms, so `daysAgo(9)` lies 777,600,000 ms in the past.
 */
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();
const targets = { ModifyMyInfo: null, NoticeListScreen: null, Settings: null };
const open = async (member: object) => {
  await signInForTest(backend, member);
  // The quests open only while this is the current screen, so the name must be set before
  // rendering.
  UserStore.setCurrentScreenName('MainBMyInfoScreen');
  await openScreen({ MyInfoMemberView, ...targets });
};

// The two booleans are whether the banner is offered and whether the quests open by themselves. In
// the second and third rows they differ: the member still gets the banner, but no popup.
test.each([
  ['opens the first quests for a new member', true, true, {}],
  [
    "doesn't open the first quests again",
    true,
    false,
    { permanentMarks: { onboardingRBSheetOpened: true } },
  ],
  [
    "doesn't open the first quests right after the sign-up",
    true,
    false,
    { pushNotificationSetting: { showMarketingResult: true } },
  ],
  [
    "doesn't offer the first quests to a member who has completed them",
    false,
    false,
    { permanentMarks: { onboardingQuestDone: true } },
  ],
  [
    "doesn't offer the first quests to a member who registered long ago",
    false,
    false,
    { registeredAt: daysAgo(9) },
  ],
])('%s', async (_label, areOffered, isOpen, member) => {
  // The member's own fields come last, so a row can replace the registration time of today.
  await open({ registeredAt: daysAgo(0), ...member });
  const banner = screen.queryByLabelText('시작 퀘스트를 끝내고 보상 받기');
  expect([banner !== null, ModalStore.onboardingQuestModalState.visible]).toEqual([
    areOffered,
    isOpen,
  ]);
});

test('opens notices, settings and profile', async () => {
  await open({ userName: '김주미' });
  screen.getByText('김주미');
  for (const [words, name] of [
    ['공지사항', 'NoticeListScreen'],
    ['설정', 'Settings'],
    ['내 정보 관리', 'ModifyMyInfo'],
  ] as const) {
    // The settings button is only an icon without text, so it is found by its accessibility label.
    const button = screen.queryByText(words) ?? screen.getByLabelText(words);
    await act(async () => fireEvent.press(button));
    expect(navigationRef.getCurrentRoute()!.name).toBe(name);
    // Going back brings the tab to the front again for the next button.
    await act(async () => navigationRef.goBack());
  }
});

test('reloads orders and products on pull to refresh', async () => {
  await open({ userName: '김주미' });
  // The count before the refresh is the baseline, so the wait at the end can succeed only with one
  // more request.
  const { length } = await backend.waitForRequests('/orders');
  // Without this delay, the first `/orders` request could still be in flight, and the refresh would send no second one.
  await act(() => BackendApis.getCurrentDate());
  const list = () => screen.UNSAFE_getByType(CatalogProductList).props;
  const { queryKey, onRefresh } = list();
  await act(async () => onRefresh());
  // The props are read anew, because `queryKey` above still holds the key from before the refresh.
  expect(list().queryKey).not.toBe(queryKey);
  await backend.waitForRequests('/orders', length + 1);
});
