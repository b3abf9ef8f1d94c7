import { StackActions } from '@react-navigation/native';
import { act } from '@testing-library/react-native';
import { navigationRef } from './navigationRef';
import { getScreenNames, openScreen } from './screensInTest';
import { useCloseScreen } from './useCloseScreen';

test('a covered screen closes itself, but not the screens on top of it', async () => {
  jest.useFakeTimers();
  let closeDeal = (_count?: number) => {};
  const Deal = () => {
    closeDeal = useCloseScreen();
    return null;
  };
  await openScreen({ Home: null, Deal, Payment: null }, 'Deal');
  act(() => navigationRef.dispatch(StackActions.push('Payment')));

  act(() => closeDeal());
  expect(getScreenNames()).toEqual(['Home', 'Payment']);
  act(() => closeDeal());
  expect(getScreenNames()).toEqual(['Home', 'Payment']);

  act(() => navigationRef.dispatch(StackActions.push('Deal')));
  act(() => closeDeal(2));
  expect(getScreenNames()).toEqual(['Home']);
});
