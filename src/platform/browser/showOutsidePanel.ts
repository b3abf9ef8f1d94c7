import { createElement } from 'react';
import { writeClipboard } from '../clipboard';
import { OutsidePanel } from './OutsidePanel';
import { renderInNewRoot } from './renderInNewRoot';

/** Browser only. Answers whether the user took the text along. */
export const showOutsidePanel = (title: string, text: string) =>
  new Promise<boolean>((done) => {
    renderInNewRoot((close) => {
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
