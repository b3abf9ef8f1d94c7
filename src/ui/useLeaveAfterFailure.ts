import { useCloseScreen } from '../navigation/useCloseScreen';
import { showFailureToast } from '../stores/user/toast';
import { useFocusCheck } from './useFocusCheck';

/**
 * Returns a function that closes a screen without content. A toast reports the failure, unless the user has moved on to
 * another screen.
 */
export function useLeaveAfterFailure() {
  const closeScreen = useCloseScreen();
  const isFocused = useFocusCheck();
  return () => {
    if (isFocused()) showFailureToast();
    closeScreen();
  };
}
