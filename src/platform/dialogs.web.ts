import { createElement } from 'react';
import { DrawnDialog } from './browser/DrawnDialog';
import { drawOver } from './browser/drawOver';
import { createDialogQueue } from './dialogQueue';
import type * as Android from './dialogs';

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
