import { Share } from 'react-native';

/** Returns whether the text was shared. On Android, this is `true` even if the user cancels. */
export async function shareText(message: string, title?: string): Promise<boolean> {
  const { action } = await Share.share({ message, title });
  return action === Share.sharedAction;
}
