import { FloatingModule } from '../FloatingModule';
import { userState } from './userState';

/**
 * Updates the status only if the button is visible. `FloatingButtonSwitchRow` updates it when the user hides the
 * button.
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
