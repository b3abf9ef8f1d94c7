import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { testBackend } from '../../backend/startTestBackend';
import { RelayProvider } from '../net/RelayProvider';
import { AuthStore } from '../stores/AuthStore';
import { connectRequests } from '../stores/connectRequests';
import { UserStore } from '../stores/UserStore';
import { ItemQuestionSelection } from './ItemQuestionSelection';

jest.mock('../ui/BasicHeader', () => ({ BasicHeader: () => null }));
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () =>
  jest.requireActual('../ui/lists/fixedLayout').fixedLayout(900, 100),
);

// Relay and React write down every failure.
jest.spyOn(console, 'error').mockImplementation(() => {});
const backend = testBackend();
beforeAll(connectRequests);

const Stack = createNativeStackNavigator();
const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const frame = { x: 0, y: 0, width: 390, height: 844 };

test('products that did not come are asked for again by the button and by the way back to them', async () => {
  const { token } = (await backend.local('act', { do: 'user' })).data;
  AuthStore.setToken(token);
  await UserStore.loadUserInfo();
  render(
    <RelayProvider>
      <SafeAreaProvider initialMetrics={{ frame, insets }}>
        <NavigationContainer>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen component={ItemQuestionSelection} name="ItemQuestionSelection" />
          </Stack.Navigator>
        </NavigationContainer>
      </SafeAreaProvider>
    </RelayProvider>,
  );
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
