import type * as Android from './shareSheet';

export const shareText: typeof Android.shareText = async (message, title) => {
  if (!navigator.share) return false;
  return navigator.share({ text: message, title }).then(
    () => true,
    () => false,
  );
};
