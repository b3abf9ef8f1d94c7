import { Alert } from 'react-native';
import { runInForeground } from './appState';
import { createDialogQueue, type Dialog, type DialogButton } from './dialogQueue';
import { hideLaunchImage } from './launchImage';

export type { DialogButton };

function show(dialog: Dialog, onAnswer: (button: DialogButton) => void) {
  const buttons = dialog.buttons.map((button) => ({ ...button, onPress: () => onAnswer(button) }));
  // Waits for the foreground, because Android loses a dialog that is opened in the background.
  runInForeground(() => {
    // The launch image might otherwise cover the dialog.
    hideLaunchImage();
    Alert.alert(dialog.title, dialog.message, buttons, {
      cancelable: false,
      // Shows the dialog again if the system has closed it together with the app's window.
      onDismiss: () => show(dialog, onAnswer),
    });
  });
}

/**
 * Shows a dialog that closes only when the user taps a button. By default, the dialog has the button "확인". Further
 * dialogs wait until this dialog has closed. Android supports three buttons at most.
 */
export const alert: (title: string, message?: string, buttons?: DialogButton[]) => void =
  createDialogQueue(show);
