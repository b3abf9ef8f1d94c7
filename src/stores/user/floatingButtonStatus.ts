import { FloatingModule } from '../FloatingModule';
import { userState } from './userState';

/**
 * Stores the status only if the button is visible. When the user hides the button, `FloatingButtonSwitchRow` updates
 * the status.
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
