/*
 * Wraps the optional native module for the floating button, so that callers can use it on devices
 * without the module. Permission and state checks resolve to `false` instead of rejecting, and a
 * module-level flag allows one click listener at a time.
 */
import { AppConfig } from '../config/AppConfig';
import { reportFailure } from '../platform/crashReporter';
import { floatingView, onFloatingButtonClick } from '../platform/floatingView';
import { AuthStore } from './AuthStore';

/**
 * 40 minutes, which is 2400 seconds.
 */
const intervalInSeconds = 40 * 60;
const hidingSeconds = 60;

async function callNativeModule(
  method: 'requestOverlayPermission' | 'checkOverlayPermission' | 'checkFloatingButtonState',
): Promise<boolean> {
  try {
    // Without the native module, the optional call gives `undefined`, which becomes `false`.
    return (await floatingView?.[method]()) ?? false;
  } catch (error) {
    reportFailure(error);
    return false;
  }
}

let hasListener = false;

/** The farming game's button, which floats above other apps. */
export const FloatingModule = {
  isSupported: floatingView !== undefined,

  showFloatingView() {
    if (!floatingView) return false;
    // The native side gets this address together with the token of the moment. A later change of
    // the session doesn't reach it through this call.
    const missionAddress = `${AppConfig.grovioBackendUrl}/games/daily-fert-mission-available`;
    floatingView.showFloatingViewWithTimeout(
      intervalInSeconds,
      hidingSeconds,
      missionAddress,
      AuthStore.token,
    );
  },
  removeFloatingView() {
    if (!floatingView) return false;
    floatingView.stopFloatingViewService();
  },

  requestOverlayPermission: () => callNativeModule('requestOverlayPermission'),
  checkOverlayPermission: () => callNativeModule('checkOverlayPermission'),
  checkFloatingButtonState: () => callNativeModule('checkFloatingButtonState'),

  /**
   * Returns a function that removes the listener. Returns `undefined` if there already is a listener, and `false`
   * without the native module.
   */
  addFloatingButtonClickedListener(handler: (link?: string) => void) {
    if (!floatingView) return false;
    if (hasListener) return undefined;
    hasListener = true;
    const removeListener = onFloatingButtonClick(handler);
    return () => {
      // Lowers the flag, so that a new listener can be added afterwards.
      hasListener = false;
      removeListener();
    };
  },
};
