import { AppState, TextInput } from 'react-native';
import { afterNextFrame } from './afterNextFrame';
import { refocusInputAfterDialogs } from './refocusInputAfterDialogs';

const mockFocus = jest.fn();
jest.mock('react-native/Libraries/Utilities/codegenNativeCommands', () => ({
  __esModule: true,
  default: () => ({ focus: (field: unknown) => mockFocus(field) }),
}));

test.each([
  [
    'opens the keyboard for a field that was focused while a dialog was open',
    'code',
    'birthday',
    1,
  ],
  ['keeps the keyboard closed for a field that was focused before the dialog', 'code', 'code', 0],
  ['opens no keyboard without a focused field', 'code', undefined, 0],
])('%s', async (_label, before, afterwards, times) => {
  const listeners = new Map<string, () => void>();
  jest.spyOn(AppState, 'addEventListener').mockImplementation(((event: string, listener: never) => {
    listeners.set(event, listener);
    return { remove: () => listeners.delete(event) };
  }) as never);
  const focused = jest.spyOn(TextInput.State, 'currentlyFocusedInput');
  const stop = refocusInputAfterDialogs();

  focused.mockReturnValue(before as never);
  listeners.get('blur')!();
  focused.mockReturnValue(afterwards as never);
  listeners.get('focus')!();
  await afterNextFrame();
  expect(mockFocus.mock.calls).toEqual(Array(times).fill([afterwards]));
  stop();
  expect(listeners.size).toBe(0);
});
