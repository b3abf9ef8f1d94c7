import { Alert, type AlertButton } from 'react-native';

export type DialogButton = AlertButton;

/** Shows a dialog that only a press on one of its buttons ends. */
export function alert(title: string, message?: string, buttons?: DialogButton[]) {
  Alert.alert(title, message, buttons, { cancelable: false });
}
