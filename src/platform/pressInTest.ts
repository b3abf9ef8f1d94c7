import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { alert } from './dialogs';

/**
 * For tests only: presses what shows these words or has them as its label, once it is there, and waits until that has
 * done its work.
 */
export async function press(textOrLabel: string | RegExp) {
  const find = () => screen.queryByText(textOrLabel) ?? screen.queryByLabelText(textOrLabel);
  await waitFor(() => {
    if (!find()) throw new Error(`Nothing says ${textOrLabel}`);
  });
  await act(async () => fireEvent.press(find()!));
}

/** For tests only: presses a button of the latest dialog. A mock stands for `alert`, or for that of the system. */
export async function answerDialog(text: string) {
  const alertMock = jest.isMockFunction(alert) ? alert : Alert.alert;
  const [, , buttons = []] = jest.mocked<typeof Alert.alert>(alertMock).mock.lastCall!;
  await act(async () => buttons.find((button) => button.text === text)!.onPress?.());
}

/**
 * For tests only: presses the button that leaves all as it is, or else the first one of each dialog at once. The mock that
 * it gives knows what they said.
 */
export const autoDismissDialogs = () =>
  jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons = []) => {
    const button = buttons.find(({ style }) => style === 'cancel') ?? buttons[0];
    button?.onPress?.();
  });
