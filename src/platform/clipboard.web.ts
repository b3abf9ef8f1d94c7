import type * as Android from './clipboard';

/** Returns an empty text instead of triggering the browser's permission prompt. */
export const readClipboard: typeof Android.readClipboard = async () => {
  try {
    const { state } = await navigator.permissions.query({
      name: 'clipboard-read' as PermissionName,
    });
    return state === 'granted' ? await navigator.clipboard.readText() : '';
  } catch {
    return '';
  }
};

export const writeClipboard: typeof Android.writeClipboard = async (text) => {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
};
