import { FloatingModule } from '../FloatingModule';
import { userState } from './userState';

/**
 * Records that the floating button is visible. Changes nothing if it is hidden. `FloatingButtonSwitchRow` records when
 * the user shows or hides the button.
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
