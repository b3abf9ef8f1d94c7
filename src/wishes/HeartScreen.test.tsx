import { waitFor } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { drawMainStack, openScreens } from '../navigation/openScreen';
import { connectRequests } from '../stores/connectRequests';
import { ToastStore } from '../stores/ToastStore';
import { HeartScreen } from './HeartScreen';

const backend = testBackend();
beforeAll(connectRequests);

test.each([
  ['says so', [], ['잠시 문제가 발생했어요.']],
  ['says nothing over the screen in front', ['Settings'], []],
])('a screen that has nothing to show closes and %s', async (_what, above, said) => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await backend.local('rules', { path: '/bff/graphql', status: 500 });
  const below = ['Home', 'HeartScreen'];
  drawMainStack(
    { Home: null, HeartScreen, Settings: null },
    [...below, ...above].map((name) => ({ name })),
  );
  await waitFor(() => expect(openScreens()).toEqual(['Home', ...above]));
  expect(ToastStore.toasts.map(({ content }) => content)).toEqual(said);
});
