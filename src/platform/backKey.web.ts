import type * as Android from './backKey';
import { interceptBackButton, isModalOpen, pressBackKey } from './browser/guardedHistory';
import './browser/keyboardFocus';
import { useListener } from './useListener';

const listeners: Android.BackKeyListener[] = [];
let isHandled = true;

// An open modal takes the key first: it listens on the document and lets nothing through to the window. One that has
// just come, or lay under another, listens a moment later. The key waits for it and never reaches the screen below.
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
  // The same function may listen twice: each subscription ends by itself.
  const entry = () => listener();
  listeners.push(entry);
  return () => {
    const index = listeners.indexOf(entry);
    if (index >= 0) listeners.splice(index, 1);
  };
};

export const useBackKey: typeof Android.useBackKey = (listener, active = true) =>
  useListener(onBackKey, listener, active);

/** The browser leaves the page by itself when nobody has used the key. */
export const closeApp: typeof Android.closeApp = () => false;
