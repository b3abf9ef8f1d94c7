import { Alert, AppState } from 'react-native';
import { appStateInTest } from './appStateInTest';
import { afterDialogs } from './dialogQueue';
import { alert } from './dialogs';

const alertSpy = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
const titles = () => alertSpy.mock.calls.map(([title]) => title);
const pressButton = (index = 0) => alertSpy.mock.lastCall?.[2]?.[index]?.onPress?.();

afterEach(() => alertSpy.mockClear());

test('a second dialog waits for a press on the first, and comes before one that this press raises', () => {
  alert('첫째', '글', [
    { text: '취소', style: 'cancel' },
    { text: '계속', onPress: () => alert('셋째') },
  ]);
  alert('둘째');
  expect(titles()).toEqual(['첫째']);
  pressButton(1);
  expect(titles()).toEqual(['첫째', '둘째']);
  expect(alertSpy.mock.lastCall?.[2]).toMatchObject([{ text: '확인' }]);
  pressButton();
  pressButton();
  expect(titles()).toEqual(['첫째', '둘째', '셋째']);
});

test('what comes by itself waits for the last dialog', async () => {
  const onDialogsClosed = jest.fn();
  alert('첫째', '', [{ text: '확인', onPress: () => alert('둘째') }]);
  const allClosed = afterDialogs().then(onDialogsClosed);
  pressButton();
  await new Promise(setImmediate);
  expect(onDialogsClosed).not.toHaveBeenCalled();
  pressButton();
  await allClosed;
  expect(onDialogsClosed).toHaveBeenCalled();
});

test('a button whose action fails does not hold up the next dialog', () => {
  const failing = () => {
    throw new Error('broken');
  };
  alert('첫째', '', [{ text: '확인', onPress: failing }]);
  alert('둘째');
  expect(pressButton).toThrow('broken');
  expect(titles()).toEqual(['첫째', '둘째']);
  pressButton();
});

test('a dialog raised in the background, or taken away by the system, waits for the user', () => {
  const changeAppState = appStateInTest();
  const onPress = jest.fn();
  AppState.currentState = 'background';
  alert('잠시만요', '', [{ text: '확인', onPress }]);
  expect(titles()).toEqual([]);
  AppState.currentState = 'active';
  changeAppState('active');
  expect(titles()).toEqual(['잠시만요']);

  alertSpy.mock.lastCall?.[3]?.onDismiss?.();
  expect(titles()).toEqual(['잠시만요', '잠시만요']);
  expect(onPress).not.toHaveBeenCalled();
  pressButton();
  expect(onPress).toHaveBeenCalledTimes(1);
});
