import { FloatingModule } from '../FloatingModule';
import { userState } from './userState';

/** Only records that the button is visible. Code that hides it updates the status itself. */
export async function loadFloatingButtonStatus() {
  const [isButtonVisible, permissionGranted] = await Promise.all([
    FloatingModule.checkFloatingButtonState(),
    FloatingModule.checkOverlayPermission(),
  ]);
  if (isButtonVisible && permissionGranted) {
    userState.setFloatingButtonStatus({ isButtonVisible, permissionGranted });
  }
}
