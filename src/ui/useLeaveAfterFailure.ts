import { useCloseScreen } from '../navigation/useCloseScreen';
import { showFailureToast } from '../stores/user/toast';
import { useFocusCheck } from './useFocusCheck';

/** Closes a screen that has nothing to show, and says why unless the user has gone on to another one. */
export function useLeaveAfterFailure() {
  const closeScreen = useCloseScreen();
  const isFocused = useFocusCheck();
  return () => {
    if (isFocused()) showFailureToast();
    closeScreen();
  };
}
