import { useAppNavigation } from '../navigation/useAppNavigation';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { alert } from '../platform/dialogs';
import { showToast } from '../stores/user/toast';

/**
 * Returns a function that shows an alert after the question was sent. If the user has already left the form, the
 * function shows a toast instead, and removes the form from the stack.
 */
export function useNotifyQuestionSent() {
  const navigation = useAppNavigation();
  const closeScreen = useCloseScreen();
  return (message: string, onConfirm: () => void) => {
    if (navigation.isFocused()) return alert('', message, [{ text: '닫기', onPress: onConfirm }]);
    closeScreen();
    showToast(message.split('\n')[0]!, 4000);
  };
}
