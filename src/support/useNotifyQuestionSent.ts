import { useAppNavigation } from '../navigation/useAppNavigation';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { alert } from '../platform/dialogs';
import { showToast } from '../stores/user/toast';

/** Tells that a question was taken, and goes on. Whoever has left the form reads it in passing and stays where they are. */
export function useNotifyQuestionSent() {
  const navigation = useAppNavigation();
  const closeScreen = useCloseScreen();
  return (message: string, onConfirm: () => void) => {
    if (navigation.isFocused()) return alert('', message, [{ text: '닫기', onPress: onConfirm }]);
    closeScreen();
    showToast(message.split('\n')[0]!, 4000);
  };
}
