import { Share } from 'react-native';

/** Answers whether the text was handed on. */
export async function shareText(message: string, title?: string): Promise<boolean> {
  const { action } = await Share.share({ message, title });
  return action === Share.sharedAction;
}
