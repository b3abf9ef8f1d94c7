import { createElement } from 'react';
import { DrawnDialog } from './DrawnDialog';
import { createDialogQueue } from './dialogQueue';
import type * as Android from './dialogs';
import { drawOver } from './drawOver';

export const alert: typeof Android.alert = createDialogQueue((dialog, answer) =>
  drawOver((close) =>
    createElement(DrawnDialog, {
      dialog,
      onAnswer: (button) => {
        close();
        answer(button);
      },
    }),
  ),
);
