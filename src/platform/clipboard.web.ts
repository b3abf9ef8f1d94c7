import type * as Android from './clipboard';

/** The start of the application reads it: a browser that would first ask the user keeps it to itself. */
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
