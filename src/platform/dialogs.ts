import { Alert } from 'react-native';
import { runInForeground } from './appState';
import { createDialogQueue, type Dialog, type DialogButton } from './dialogQueue';
import { hideLaunchImage } from './launchImage';

export type { DialogButton };

function show(dialog: Dialog, onAnswer: (button: DialogButton) => void) {
  const buttons = dialog.buttons.map((button) => ({ ...button, onPress: () => onAnswer(button) }));
  // The system loses a dialog that is raised in the background.
  runInForeground(() => {
    // Nothing of the application is drawn before the launch image goes: the dialog would lie over nothing, or under it.
    hideLaunchImage();
    Alert.alert(dialog.title, dialog.message, buttons, {
      cancelable: false,
      // The system takes a dialog away when it closes the window below it.
      onDismiss: () => show(dialog, onAnswer),
    });
  });
}

/**
 * Shows a dialog that only a press on one of its buttons ends: "확인" where none is given. A second one waits for the
 * first. The system has room for three buttons.
 */
export const alert: (title: string, message?: string, buttons?: DialogButton[]) => void =
  createDialogQueue(show);
