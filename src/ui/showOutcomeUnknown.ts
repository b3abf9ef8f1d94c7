import { alert } from '../platform/dialogs';
import { outcomeUnknownMessage } from '../text/outcomeUnknownMessage';

/**
 * Tells the user that the outcome of a request is unknown. The alert has no title, because a title would make it look
 * like a failure.
 */
export const showOutcomeUnknown = (question: string) => alert('', outcomeUnknownMessage(question));
