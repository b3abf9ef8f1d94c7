import { alert } from '../../platform/dialogs';
import { outcomeUnknownMessage } from '../../text/outcomeUnknownMessage';

/** Shows an alert without a title, because a title would look like a failure. */
export const showOutcomeUnknown = (question: string) => alert('', outcomeUnknownMessage(question));
