import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '../navigation/openScreen';
import { ExplainTeamOrderBottomModal } from './ExplainTeamOrderBottomModal';

test('whoever has read what a team is goes on', async () => {
  const leave = jest.fn();
  await openScreen({
    Page: () => <ExplainTeamOrderBottomModal modalVisible setModalVisible={leave} />,
  });
  fireEvent.press(screen.getByText('확인'));
  await waitFor(() => expect(leave).toHaveBeenCalledTimes(1));
});
