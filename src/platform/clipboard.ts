import * as Clipboard from 'expo-clipboard';

/** The copied text; empty when there is none or the system keeps it to itself. */
export const readClipboard = (): Promise<string> => Clipboard.getStringAsync().catch(() => '');

/** Answers whether the text was copied. */
export const writeClipboard = (text: string): Promise<boolean> =>
  Clipboard.setStringAsync(text).catch(() => false);
