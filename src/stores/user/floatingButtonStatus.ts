import { FloatingModule } from '../FloatingModule';
import { userState } from './userState';

/**
 * Stores the floating button's status if the button is already visible. `FloatingButtonSwitchRow` updates the status
 * when the user shows or hides the button.
 */
export async function loadFloatingButtonStatus() {
  const [isButtonVisible, permissionGranted] = await Promise.all([
    FloatingModule.checkFloatingButtonState(),
    FloatingModule.checkOverlayPermission(),
  ]);
  if (isButtonVisible && permissionGranted) {
    userState.setFloatingButtonStatus({ isButtonVisible, permissionGranted });
  }
}
