import * as Clipboard from 'expo-clipboard';

/** Returns an empty text if nothing was copied or the system refuses. */
export const readClipboard = (): Promise<string> => Clipboard.getStringAsync().catch(() => '');

export const writeClipboard = (text: string): Promise<boolean> =>
  Clipboard.setStringAsync(text).catch(() => false);
