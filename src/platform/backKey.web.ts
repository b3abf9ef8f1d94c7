import type * as Android from './backKey';
import { interceptBackButton, isModalOpen, pressBackKey } from './browser/guardedHistory';
import './browser/keyboardFocus';
import { useListener } from './useListener';

const listeners: Android.BackKeyListener[] = [];
let isHandled = true;

// A modal that has just opened isn't listening yet, so the key is sent again a frame later.
window.addEventListener('keyup', (event) => {
  if (event.key !== 'Escape' || event.isComposing) return;
  if (isModalOpen()) requestAnimationFrame(() => isModalOpen() && pressBackKey());
  else isHandled = listeners.toReversed().some((listener) => listener());
});

interceptBackButton(() => {
  isHandled = true;
  pressBackKey();
  return isHandled;
});

export const onBackKey: typeof Android.onBackKey = (listener) => {
  // A wrapper for each subscription, because the same function may be subscribed twice.
  const entry = () => listener();
  listeners.push(entry);
  return () => {
    const index = listeners.indexOf(entry);
    if (index >= 0) listeners.splice(index, 1);
  };
};

export const useBackKey: typeof Android.useBackKey = (listener, active = true) =>
  useListener(onBackKey, listener, active);

/** Returns `false`, so that the browser's back button leaves the website. */
export const closeApp: typeof Android.closeApp = () => false;
