/*
 * Runs the quest sheet against a test backend, from loading the progress to claiming the reward.
 * Each test signs in a user with given completed quests and shows the sheet as the `Home` screen.
 * Alerts are replaced by a mock, so the tests can check their exact texts.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import { alert } from '../platform/dialogs';
import { press } from '../platform/pressInTest';
import { signInForTest } from '../stores/signInForTest';
import { OnboardingQuestBottomSheet } from './OnboardingQuestBottomSheet';

// Jest moves this call above the imports, so the `alert` imported above is already the mock.
jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));

const backend = testBackend();
/**
 * `quests` lists the completed ones. The mark defaults to true because the tutorial would
 * otherwise open by itself over the sheet.
 */
const open = async (quests: string[], onboardingRBSheetOpened = true, isFrom?: string) => {
  await signInForTest(backend, { quests, permanentMarks: { onboardingRBSheetOpened } });
  // Keeps the visibility in real state, so the sheet can close when it calls the setter.
  const Home = () => {
    const [isShown, setIsShown] = useState(true);
    return (
      <OnboardingQuestBottomSheet
        isFrom={isFrom}
        setOnboardingModalVisible={setIsShown}
        visible={isShown}
      />
    );
  };
  await openScreen({ Home, GrovioMain: null, ShortsScreen: null, WebScreen: null });
};

// Each row leaves exactly one quest open, so one action button and two "완료" labels remain.
test.each([
  ['그로비오하기', 'GrovioMain', ['checkIn', 'video']],
  ['출석하기', 'WebScreen', ['farm', 'video']],
  ['보러가기', 'ShortsScreen', ['farm', 'checkIn']],
])('"%s" opens %s', async (text, name, completedQuests) => {
  await open(completedQuests);
  // Before the progress arrives, the claim button isn't there to press.
  await waitFor(() => expect(screen.getAllByText('완료').length).toBe(2));
  fireEvent.press(screen.getByText('전부 완료시 100% 보상을 받아요!'));
  expect(alert).toHaveBeenCalledWith('알림', '퀘스트를 전부 완료한 후 클릭해주세요!');
  await press(text);
  await waitForScreen(name);
});

test('shows the rewards after the user has claimed them', async () => {
  const path = '/users/zumivo-onboarding-reward';
  const data = { shorts: 100, checkIn: 20, grovio: 3 };
  await backend.callLocalApi('rules', { path, body: { status: 200, data } });
  await open(['farm', 'checkIn', 'video']);
  await press('퀘스트 완료! 버튼을 누르세요');
  await waitFor(() =>
    expect(alert).toHaveBeenCalledWith(
      '',
      '쇼츠 골드 100\n출석체크 포인트 20\n그로비오 비료 3\n지급 완료 되었습니다!',
    ),
  );
});

test('claims the reward once, and says that the outcome is unknown if the response is lost', async () => {
  const path = '/users/zumivo-onboarding-reward';
  // The rule applies to one request only. A second claim would therefore get through, and the
  // count at the end would reveal it.
  await backend.callLocalApi('rules', { path, lose: true, times: 1 });
  await open(['farm', 'checkIn', 'video']);
  await press('퀘스트 완료! 버튼을 누르세요');
  const text = expect.stringContaining('보상이 지급되었는지 확인하지 못했어요.');
  await waitFor(() => expect(alert).toHaveBeenCalledWith('', text));
  expect(await backend.requests(path)).toHaveLength(1);
});

test("offers a retry if the progress couldn't be loaded", async () => {
  const path = '/users/check-grovio-user';
  // Only the first load fails, so the claim text below proves that the retry fetched the progress.
  await backend.callLocalApi('rules', { path, status: 500, times: 1 });
  await open(['farm', 'checkIn', 'video']);
  await press('다시 시도');
  await screen.findByText('퀘스트 완료! 버튼을 누르세요');
});

// The two origins differ only in the label of the first picture.
test.each([
  ['the home screen', undefined, '처음 오셨나요? 시작 퀘스트 3가지'],
  ['the account screen', 'myInfoScreen', '내 정보에서도 열 수 있는 시작 퀘스트 3가지'],
])(
  'from %s, opens the tutorial automatically only on the first visit',
  async (_label, isFrom, first) => {
    await open([], false, isFrom);
    const picture = await screen.findByLabelText(first);
    await act(async () => fireEvent.press(picture));
    for (const [index, label] of [
      '모두 끝내면 보상 3가지를 한 번에',
      '첫 번째 퀘스트, 작물 하나 고르기',
    ].entries())
      await act(async () => fireEvent.press(screen.getByLabelText(label), index));
    // Three taps on pictures have led to index 3, the first with a button. Six presses then lead
    // from index 3 to 9, the last picture.
    for (let step = 3; step < 9; step++) await press('다음으로');
    screen.getByLabelText('준비됐나요? 이제 시작해요');
    await press('다음으로');
    await waitFor(() =>
      expect(Boolean(screen.queryByLabelText('준비됐나요? 이제 시작해요'))).toBe(false),
    );
    screen.unmount();

    // A second visit: the mark is set, so the tutorial must stay closed until the user presses the
    // picture in the sheet.
    await open([], true, isFrom);
    await screen.findByText('그로비오하기');
    expect(screen.queryByLabelText(first)).toBeNull();
    await press('처음 오셨나요? 미션 하고 보상 받기');
    await screen.findByLabelText(first);
  },
);
