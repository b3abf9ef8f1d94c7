import { Alert } from 'react-native';
import { runInForeground } from './appState';
import { createDialogQueue, type Dialog, type DialogButton } from './dialogQueue';
import { hideLaunchImage } from './launchImage';

export type { DialogButton };

function show(dialog: Dialog, onAnswer: (button: DialogButton) => void) {
  const buttons = dialog.buttons.map((button) => ({ ...button, onPress: () => onAnswer(button) }));
  // Waits for the foreground, because Android loses a dialog that is raised in the background.
  runInForeground(() => {
    // Makes the app visible below the dialog. Otherwise the dialog would be alone on the screen, or behind the launch
    // image.
    hideLaunchImage();
    Alert.alert(dialog.title, dialog.message, buttons, {
      cancelable: false,
      // The system dismisses a dialog when it closes the window below, so the dialog is shown again.
      onDismiss: () => show(dialog, onAnswer),
    });
  });
}

/**
 * Shows a dialog that closes only when the user taps one of its buttons, by default "확인". Further dialogs wait until it
 * has closed. Android supports three buttons at most.
 */
export const alert: (title: string, message?: string, buttons?: DialogButton[]) => void =
  createDialogQueue(show);
