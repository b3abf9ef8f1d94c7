import { FloatingModule } from '../FloatingModule';
import { userState } from './userState';

/** Learns only that the button is there: hiding it is recorded by whoever hides it. */
export async function loadFloatingButtonStatus() {
  const [isButtonVisible, permissionGranted] = await Promise.all([
    FloatingModule.checkFloatingButtonState(),
    FloatingModule.checkOverlayPermission(),
  ]);
  if (isButtonVisible && permissionGranted) {
    userState.setFloatingButtonStatus({ isButtonVisible, permissionGranted });
  }
}
