import { userState } from './userState';

/** Before the main stack is there, nothing is shown. */
export function showToast(text: string, durationMs: number) {
  userState.mainStackToastRef?.current?.show(text, durationMs);
}

/** For what could not be loaded, where no place is left to say so. */
export const toastFailure = () => showToast('잠시 문제가 발생했어요.', 4000);
