import { setSystemDialogListener } from '../platform/PermissionsUtils';
import { UserStore } from './UserStore';

/** Call this at start-up. After a system dialog, the app reloads nothing. */
export const watchSystemDialogs = () =>
  setSystemDialogListener(() => UserStore.setIsBackgroundForNecessaryUtils(true));
