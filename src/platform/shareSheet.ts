import { Share } from 'react-native';

/** Returns `false` if the user cancels. Android doesn't report that, so there the result is always `true`. */
export async function shareText(message: string, title?: string): Promise<boolean> {
  const { action } = await Share.share({ message, title });
  return action === Share.sharedAction;
}
