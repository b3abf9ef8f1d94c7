import { createElement } from 'react';
import { DrawnDialog } from './browser/DrawnDialog';
import { drawOver } from './browser/drawOver';
import { createDialogQueue } from './dialogQueue';
import type * as Android from './dialogs';

let hasAnswered = false;
// The second half of a double press would answer the next question unread, or fall on what lies below.
window.addEventListener(
  'click',
  (event) => {
    hasAnswered &&= event.detail > 1;
    if (!hasAnswered) return;
    event.preventDefault();
    event.stopPropagation();
  },
  true,
);

export const alert: typeof Android.alert = createDialogQueue((dialog, answer) =>
  drawOver((close) =>
    createElement(DrawnDialog, {
      dialog,
      onAnswer: (button) => {
        hasAnswered = true;
        close();
        answer(button);
      },
    }),
  ),
);
