import { logout, unlink } from '@react-native-kakao/user';

export async function signOutOfKakao(): Promise<void> {
  await logout();
}
/** Ends the link between the user's Kakao account and the application. */
export async function unlinkKakao(): Promise<void> {
  await unlink();
}
