import { useCloseScreen } from '../../navigation/useCloseScreen';
import { showFailureToast } from '../../stores/user/toast';
import { useFocusCheck } from '../hooks/useFocusCheck';

/** Returns a function that closes the screen after its content failed to load. */
export function useLeaveAfterFailure() {
  const closeScreen = useCloseScreen();
  const isFocused = useFocusCheck();
  return () => {
    if (isFocused()) showFailureToast();
    closeScreen();
  };
}
