import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { alert } from './dialogs';

export async function press(textOrLabel: string | RegExp) {
  const find = () => screen.queryByText(textOrLabel) ?? screen.queryByLabelText(textOrLabel);
  await waitFor(() => {
    if (!find()) throw new Error(`No element with the text or label ${textOrLabel}`);
  });
  await act(async () => fireEvent.press(find()!));
}

/** Taps a button of the latest dialog. The test has to mock `alert` or `Alert.alert`. */
export async function answerDialog(text: string) {
  const alertMock = jest.isMockFunction(alert) ? alert : Alert.alert;
  const [, , buttons = []] = jest.mocked<typeof Alert.alert>(alertMock).mock.lastCall!;
  await act(async () => buttons.find((button) => button.text === text)!.onPress?.());
}

/** Mocks `Alert.alert`. Each dialog closes by its cancel button, or by the first button if there is none. */
export const autoDismissDialogs = () =>
  jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons = []) => {
    const button = buttons.find(({ style }) => style === 'cancel') ?? buttons[0];
    button?.onPress?.();
  });
