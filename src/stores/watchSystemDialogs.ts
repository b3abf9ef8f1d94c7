import { setSystemDialogListener } from '../platform/PermissionsUtils';
import { UserStore } from './UserStore';

/** Start-up calls this: from then on a visit to a dialog of the system is not taken for a pause. */
export const watchSystemDialogs = () =>
  setSystemDialogListener(() => UserStore.setIsBackgroundForNecessaryUtils(true));
