import { createElement } from 'react';
import { BrowserDialog } from './browser/BrowserDialog';
import { renderInNewRoot } from './browser/renderInNewRoot';
import { createDialogQueue } from './dialogQueue';
import type * as Android from './dialogs';

let hasAnswered = false;
// Ignores the second tap of a double tap, which might answer the next dialog.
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

export const alert: typeof Android.alert = createDialogQueue((dialog, onAnswer) =>
  renderInNewRoot((close) =>
    createElement(BrowserDialog, {
      dialog,
      onAnswer: (button) => {
        hasAnswered = true;
        close();
        onAnswer(button);
      },
    }),
  ),
);
