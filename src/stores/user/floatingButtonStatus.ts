import { FloatingModule } from '../FloatingModule';
import { userState } from './userState';

export async function loadFloatingButtonStatus() {
  const [isButtonVisible, permissionGranted] = await Promise.all([
    FloatingModule.checkFloatingButtonState(),
    FloatingModule.checkOverlayPermission(),
  ]);
  if (isButtonVisible && permissionGranted) {
    userState.setFloatingButtonStatus({ isButtonVisible, permissionGranted });
  }
}
