import { alert } from '../platform/dialogs';
import { outcomeUnknownMessage } from '../text/outcomeUnknownMessage';

/** Tells the user that the outcome of a request is unknown. Without a title, which would call it a failure. */
export const showOutcomeUnknown = (question: string) => alert('', outcomeUnknownMessage(question));
