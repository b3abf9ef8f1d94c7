/*
 * Checks how the video sign-in dialog ends for a guest who uses Kakao: success leads to the
 * videos, canceling stays on `Home`, and both clear the flag in the store.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { observer } from 'mobx-react-lite';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen, waitForScreen } from '../navigation/screensInTest';
import * as kakao from '../platform/kakao';
import { press } from '../platform/pressInTest';
import { signInForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { ShortsSignUpModal } from './ShortsSignUpModal';

const backend = testBackend();
const signInWithKakao = jest.spyOn(kakao, 'signInWithKakao');

test.each([
  [
    'continues to the videos after signing in',
    () => ({ accessToken: 'kakao-new' }),
    'ShortsScreen',
  ],
  ['stays on the screen after canceling', () => Promise.reject({ code: 'Cancelled' }), 'Home'],
])('a guest %s, and the sign-in dialog closes', async (_label, signIn, name) => {
  // The async wrapper turns a plain result and a rejected promise alike into the outcome of the
  // sign-in.
  signInWithKakao.mockImplementationOnce(async () => signIn());
  await signInForTest(backend, { needsLogin: true });
  UserStore.setShowShortsSignUpModal(true);
  // Observes the flag as the dialog's parent, so clearing it removes the dialog.
  const Home = observer(() => UserStore.showShortsSignUpModal && <ShortsSignUpModal />);
  await openScreen({ Home, ShortsScreen: null });
  await press(/^카카오/);
  await waitFor(() => expect(Boolean(screen.queryByText(/^카카오/))).toBe(false));
  await waitForScreen(name);
  await waitFor(() => expect(UserStore.showShortsSignUpModal).toBe(false));
});
