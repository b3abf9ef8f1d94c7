import { useCloseScreen } from '../navigation/useCloseScreen';
import { showFailureToast } from '../stores/user/toast';
import { useFocusCheck } from './useFocusCheck';

/**
 * Returns a function that closes the screen after its content failed to load. A toast shows the failure, unless the
 * user has moved on to another screen.
 */
export function useLeaveAfterFailure() {
  const closeScreen = useCloseScreen();
  const isFocused = useFocusCheck();
  return () => {
    if (isFocused()) showFailureToast();
    closeScreen();
  };
}
