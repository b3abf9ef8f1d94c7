import { Alert, AppState } from 'react-native';
import { appStateInTest } from './appStateInTest';
import { afterDialogs } from './dialogQueue';
import { alert } from './dialogs';

const shown = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
const titles = () => shown.mock.calls.map(([title]) => title);
const press = (index = 0) => shown.mock.lastCall?.[2]?.[index]?.onPress?.();

afterEach(() => shown.mockClear());

test('a second dialog waits for a press on the first, and comes before one that this press raises', () => {
  alert('첫째', '글', [
    { text: '취소', style: 'cancel' },
    { text: '계속', onPress: () => alert('셋째') },
  ]);
  alert('둘째');
  expect(titles()).toEqual(['첫째']);
  press(1);
  expect(titles()).toEqual(['첫째', '둘째']);
  expect(shown.mock.lastCall?.[2]).toMatchObject([{ text: '확인' }]);
  press();
  press();
  expect(titles()).toEqual(['첫째', '둘째', '셋째']);
});

test('what comes by itself waits for the last dialog', async () => {
  const come = jest.fn();
  alert('첫째', '', [{ text: '확인', onPress: () => alert('둘째') }]);
  const coming = afterDialogs().then(come);
  press();
  await new Promise(setImmediate);
  expect(come).not.toHaveBeenCalled();
  press();
  await coming;
  expect(come).toHaveBeenCalled();
});

test('a button whose action fails does not hold up the next dialog', () => {
  const failing = () => {
    throw new Error('broken');
  };
  alert('첫째', '', [{ text: '확인', onPress: failing }]);
  alert('둘째');
  expect(press).toThrow('broken');
  expect(titles()).toEqual(['첫째', '둘째']);
  press();
});

test('a dialog raised in the background, or taken away by the system, waits for the user', () => {
  const tellState = appStateInTest();
  const pressed = jest.fn();
  AppState.currentState = 'background';
  alert('잠시만요', '', [{ text: '확인', onPress: pressed }]);
  expect(titles()).toEqual([]);
  AppState.currentState = 'active';
  tellState('active');
  expect(titles()).toEqual(['잠시만요']);

  shown.mock.lastCall?.[3]?.onDismiss?.();
  expect(titles()).toEqual(['잠시만요', '잠시만요']);
  expect(pressed).not.toHaveBeenCalled();
  press();
  expect(pressed).toHaveBeenCalledTimes(1);
});
