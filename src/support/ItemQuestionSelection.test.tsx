import { act, fireEvent, screen } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { openScreen } from '../navigation/openScreen';
import { signInForTest } from '../stores/signInForTest';
import { ItemQuestionSelection } from './ItemQuestionSelection';

// Relay and React write down every failure.
jest.spyOn(console, 'error').mockImplementation(() => {});
const backend = testBackend();

test('products that did not come are asked for again by the button and by the way back to them', async () => {
  await signInForTest(backend);
  await openScreen({ ItemQuestionSelection });
  const choose = async (present: string, next: string) => {
    fireEvent.press(screen.getAllByText(present)[0]!);
    await act(async () => fireEvent.press(screen.getAllByText(next).at(-1)!));
  };
  const failNext = () => backend.local('rules', { path: '/bff/graphql', status: 500, times: 1 });

  await screen.findByText('상품을 찾을 수 없어요.');
  await failNext();
  await choose('최근 본 상품', '찜한상품');
  fireEvent.press(await screen.findByText('다시 시도'));
  await screen.findByText('상품을 찾을 수 없어요.');

  await failNext();
  await choose('찜한상품', '최근 본 상품');
  await screen.findByText('다시 시도');
  await choose('최근 본 상품', '결제 대기중');
  await choose('결제 대기중', '최근 본 상품');
  expect(await screen.findByText('상품을 찾을 수 없어요.')).toBeTruthy();
});
