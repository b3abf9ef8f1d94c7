import * as Clipboard from 'expo-clipboard';

/** Returns an empty string if nothing was copied or the system denies access. */
export const readClipboard = (): Promise<string> => Clipboard.getStringAsync().catch(() => '');

export const writeClipboard = (text: string): Promise<boolean> =>
  Clipboard.setStringAsync(text).catch(() => false);
