import type * as Android from './clipboard';

/**
 * Reads the clipboard only if the browser has already granted permission. Otherwise, a permission prompt would appear.
 */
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
