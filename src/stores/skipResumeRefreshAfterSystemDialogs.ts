import { setSystemDialogListener } from '../platform/PermissionsUtils';
import { UserStore } from './UserStore';

/** Prevents a refresh of the user's data when the user returns from some system dialogs. Call this at start-up. */
export const skipResumeRefreshAfterSystemDialogs = () =>
  setSystemDialogListener(() => UserStore.setIsBackgroundForNecessaryUtils(true));
