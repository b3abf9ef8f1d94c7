import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { BackendApis } from '../../net/BackendApis';
import { FarmInviteModals } from './FarmInviteModals';

const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const client = new QueryClient();
afterAll(() => client.clear());

test('a reward that was taken is not offered again while the backend is asked anew', async () => {
  const friends = [{}, {}, {}] as never;
  jest.spyOn(BackendApis, 'getInviteList').mockResolvedValueOnce(friends);
  jest
    .spyOn(BackendApis, 'getLastClearedInviteQuestTime')
    .mockResolvedValueOnce({ buttonClickable: true });
  jest.spyOn(BackendApis, 'getDailyInviteInfo').mockResolvedValueOnce({});
  jest.spyOn(BackendApis, 'clearedInviteQuest').mockResolvedValue({ status: 200 });
  const onPaid = jest.fn();
  const dialog = (shown?: 'quest') => (
    <SafeAreaInsetsContext value={insets}>
      <QueryClientProvider client={client}>
        <FarmInviteModals onClose={() => {}} onPaid={onPaid} sharing={{} as never} shown={shown} />
      </QueryClientProvider>
    </SafeAreaInsetsContext>
  );
  const { rerender } = await render(dialog('quest'));
  fireEvent.press(await screen.findByText('비료 받기'));
  await waitFor(() => expect(onPaid).toHaveBeenCalledTimes(1));
  await rerender(dialog());

  jest.spyOn(BackendApis, 'getInviteList').mockReturnValue(new Promise(() => {}));
  await rerender(dialog('quest'));
  expect(await screen.findByText('내일 또 만나요')).toBeTruthy();
});
