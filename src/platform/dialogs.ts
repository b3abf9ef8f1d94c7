import { Alert } from 'react-native';
import { runInForeground } from './appState';
import { createDialogQueue, type Dialog, type DialogButton } from './dialogQueue';
import { hideLaunchImage } from './launchImage';

export type { DialogButton };

function show(dialog: Dialog, onAnswer: (button: DialogButton) => void) {
  const buttons = dialog.buttons.map((button) => ({ ...button, onPress: () => onAnswer(button) }));
  // Android loses a dialog that is opened in the background.
  runInForeground(() => {
    // Hides the launch image, which could cover the dialog.
    hideLaunchImage();
    Alert.alert(dialog.title, dialog.message, buttons, {
      cancelable: false,
      // Shows the dialog again if the system has closed it together with the app's window.
      onDismiss: () => show(dialog, onAnswer),
    });
  });
}

/** Shows a dialog that closes only when the user taps a button. Android supports three buttons at most. */
export const alert: (title: string, message?: string, buttons?: DialogButton[]) => void =
  createDialogQueue(show);
