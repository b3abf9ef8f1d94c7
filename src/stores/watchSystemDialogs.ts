import { setSystemDialogListener } from '../platform/PermissionsUtils';
import { UserStore } from './UserStore';

/** Makes a system dialog count as a brief interruption, after which nothing is reloaded. Start-up calls it. */
export const watchSystemDialogs = () =>
  setSystemDialogListener(() => UserStore.setIsBackgroundForNecessaryUtils(true));
