import { useAppNavigation } from '../navigation/useAppNavigation';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { alert } from '../platform/dialogs';
import { showToast } from '../stores/user/toast';

/**
 * Returns a function that shows that a question was sent, and then calls `onConfirm`. If another screen covers the
 * form, it closes the form and shows a toast instead.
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
