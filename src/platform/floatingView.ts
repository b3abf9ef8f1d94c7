import { NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';

/** Shows a button on top of other apps. The native module isn't part of this repository and may be missing. */
interface FloatingView extends NativeModule {
  showFloatingViewWithTimeout(
    intervalInSeconds: number,
    hidingSeconds: number,
    missionAddress: string,
    token: string,
  ): void;
  stopFloatingViewService(): void;
  requestOverlayPermission(): Promise<boolean>;
  checkOverlayPermission(): Promise<boolean>;
  checkFloatingButtonState(): Promise<boolean>;
}

export const floatingView: FloatingView | undefined = NativeModules.FloatingViewModule;

/** `listener` gets the link to open. Returns an unsubscribe function. */
export function onFloatingButtonClick(listener: (link?: string) => void): () => void {
  const subscription = new NativeEventEmitter(floatingView).addListener(
    'FloatingButtonClicked',
    listener,
  );
  return () => subscription.remove();
}
