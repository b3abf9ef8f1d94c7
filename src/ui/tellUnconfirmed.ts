import { alert } from '../platform/dialogs';
import { unconfirmed } from '../text/unconfirmed';

/** Nobody knows whether it has failed, so no title says so. */
export const tellUnconfirmed = (what: string) => alert('', unconfirmed(what));
