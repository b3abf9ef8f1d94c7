import { userState } from './userState';

/** Before the main stack is there, nothing is shown. */
export function showToast(text: string, durationMs: number) {
  userState.mainStackToastRef?.current?.show(text, durationMs);
}
