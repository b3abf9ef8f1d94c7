import { setSystemDialogListener } from '../platform/PermissionsUtils';
import { UserStore } from './UserStore';

/** Call it at start-up. A system dialog then counts as a brief interruption, after which the app reloads nothing. */
export const watchSystemDialogs = () =>
  setSystemDialogListener(() => UserStore.setIsBackgroundForNecessaryUtils(true));
