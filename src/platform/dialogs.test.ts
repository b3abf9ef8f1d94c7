import { Alert, AppState } from 'react-native';
import { appStateInTest } from './appStateInTest';
import { afterDialogs } from './dialogQueue';
import { alert } from './dialogs';

const alertSpy = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
const titles = () => alertSpy.mock.calls.map(([title]) => title);
const pressButton = (index = 0) => alertSpy.mock.lastCall?.[2]?.[index]?.onPress?.();

afterEach(() => alertSpy.mockClear());

test('shows one dialog at a time, in the order of the calls', () => {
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

test('`afterDialogs` also waits for a dialog that another dialog opens', async () => {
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

test('shows the next dialog even if the action of a button throws', () => {
  const failing = () => {
    throw new Error('broken');
  };
  alert('첫째', '', [{ text: '확인', onPress: failing }]);
  alert('둘째');
  expect(pressButton).toThrow('broken');
  expect(titles()).toEqual(['첫째', '둘째']);
  pressButton();
});

test('opens a dialog only in the foreground, and reopens a dialog that the system has closed', () => {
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
