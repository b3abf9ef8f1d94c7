import { createElement } from 'react';
import { writeClipboard } from '../clipboard';
import { drawOver } from './drawOver';
import { OutsidePanel } from './OutsidePanel';

/** Browser only. Answers whether the user took the text along. */
export const showOutsidePanel = (title: string, text: string) =>
  new Promise<boolean>((done) => {
    drawOver((close) => {
      const end = (isTaken: boolean) => {
        close();
        done(isTaken);
      };
      return createElement(OutsidePanel, {
        title,
        text,
        onCopy: async () => end(await writeClipboard(text)),
        onClose: () => end(false),
      });
    });
  });
