import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { FirstImpressionModalHost } from './FirstImpressionModalHost';

const backend = testBackend();

test('the image of the day is shown once to a guest, and again after signing up', async () => {
  const path = '/users/first-impression-modal';
  const onPressConfig = {
    action: 'navigate',
    screen: 'CertainItemScreen',
    prop: { screenName: 'camping' },
  };
  const data = { visible: true, modalType: 'camping', todayEnd: true, onPressConfig };
  await backend.callLocalApi('rules', { path, body: { status: 200, data } });
  const openAs = async (needsLogin: boolean) => {
    await signInForTest(backend, { needsLogin });
    UserStore.setCurrentScreenName('추천');
    await openScreen({
      Home: () => <FirstImpressionModalHost areTabsFocused />,
      CertainItemScreen: null,
    });
  };
  const countRequests = async () => (await backend.callLocalApi(`requests?path=${path}`)).length;

  await openAs(true);
  await press('닫기');
  const [request] = await backend.waitForRequests('/users/first-impression-modal-user-feedback');
  expect(request!.body).toEqual({ modalType: 'camping', feedback: 'close' });
  screen.unmount();
  await openAs(true);
  expect(await countRequests()).toBe(1);
  screen.unmount();

  await openAs(false);
  const picture = await screen.findByLabelText('자세히 보기');
  expect(await countRequests()).toBe(2);
  fireEvent.press(picture);
  await waitForScreen('CertainItemScreen', { screenName: 'camping' });
  const [, followed] = await backend.waitForRequests(
    '/users/first-impression-modal-user-feedback',
    2,
  );
  expect(followed!.body).toEqual({ modalType: 'camping', feedback: 'pressImage' });
});

test('an image without a daily limit appears again when the component mounts again', async () => {
  const path = '/users/first-impression-modal';
  await backend.callLocalApi('rules', { path, body: { status: 200, data: { visible: true } } });
  await signInForTest(backend);
  const open = async (currentPage: string) => {
    UserStore.setCurrentScreenName(currentPage);
    await openScreen({ Home: () => <FirstImpressionModalHost areTabsFocused /> });
  };
  await open('추천');
  await press('닫기');
  await backend.waitForRequests('/users/first-impression-modal-user-feedback');
  screen.unmount();
  await open('내 정보');
  await act(() => UserStore.loadUserInfo());
  expect(screen.queryByLabelText('닫기')).toBeNull();
  act(() => UserStore.setCurrentScreenName('추천'));
  await screen.findByLabelText('닫기');
  const leaveHome = () => act(() => UserStore.setCurrentScreenName('ProductDetailScreen'));
  leaveHome();
  await waitFor(() => expect(screen.queryAllByLabelText('닫기')).toHaveLength(0));
  act(() => UserStore.setCurrentScreenName('추천'));
  fireEvent.press(await screen.findByLabelText('닫기'));
  // Closing is logged even if the user opens another screen during the animation.
  leaveHome();
  await backend.waitForRequests('/users/first-impression-modal-user-feedback', 2);
});
