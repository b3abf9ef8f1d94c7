import { FloatingModule } from '../FloatingModule';
import { userState } from './userState';

/**
 * Changes the status only if the floating button is visible. When the user hides the button, `FloatingButtonSwitchRow`
 * changes the status.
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
