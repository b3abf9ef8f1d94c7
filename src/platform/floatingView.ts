import { NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';

/** Draws a button over other applications. The component belongs to the Android project and may be missing. */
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

/** A press carries the link to open. Returns the function that ends the listening. */
export function onFloatingButtonClick(listener: (link?: string) => void): () => void {
  const subscription = new NativeEventEmitter(floatingView).addListener(
    'FloatingButtonClicked',
    listener,
  );
  return () => subscription.remove();
}
