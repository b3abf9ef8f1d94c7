import { alert } from '../platform/dialogs';
import { outcomeUnknownMessage } from '../text/outcomeUnknownMessage';

/** Nobody knows whether it has failed, so no title says so. */
export const showOutcomeUnknown = (question: string) => alert('', outcomeUnknownMessage(question));
