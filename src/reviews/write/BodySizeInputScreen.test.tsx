import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { navigationRef } from '../../navigation/navigationRef';
import { BackendApis } from '../../net/BackendApis';
import { BodySizeInputScreen } from './BodySizeInputScreen';

jest.mock('../../ui/BasicHeader', () => ({ BasicHeader: () => null }));

const Stack = createNativeStackNavigator();
const Plain = () => null;
const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const frame = { x: 0, y: 0, width: 390, height: 844 };
const openScreens = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

test.each([
  ['the review follows', false, ['Home', 'WriteReviewScreen']],
  ['whoever has left meanwhile stays where they are', true, ['Home']],
])('once the sizes are saved, %s', async (_case, hasLeft, expected) => {
  let answer = (_answer: { status: number }) => {};
  const save = jest.spyOn(BackendApis, 'updateBodySizeInfo').mockReturnValue(
    new Promise((done) => {
      answer = done;
    }),
  );
  render(
    <SafeAreaProvider initialMetrics={{ frame, insets }}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen component={Plain} name="Home" />
          <Stack.Screen component={BodySizeInputScreen} name="BodySizeInputScreen" />
          <Stack.Screen component={Plain} name="WriteReviewScreen" />
        </Stack.Navigator>
      </NavigationContainer>
    </SafeAreaProvider>,
  );
  await act(async () => navigationRef.dispatch(StackActions.push('BodySizeInputScreen')));
  fireEvent.press(screen.getByText('여성'));
  const sizes = { '하의 사이즈, 인치': '27', '키, cm': '165', '몸무게, kg': '55' };
  for (const [label, size] of Object.entries(sizes))
    fireEvent.changeText(screen.getByLabelText(label), size);
  fireEvent.changeText(screen.getByLabelText('신발 사이즈, mm'), '243');
  fireEvent.press(screen.getByText('사이즈 입력하고 리뷰 쓰기'));
  expect(save).toHaveBeenCalledWith(expect.objectContaining({ top: 44, footSize: 245 }));

  if (hasLeft) await act(async () => navigationRef.goBack());
  await act(async () => answer({ status: 200 }));
  expect(openScreens()).toEqual(expected);
});
