import { createElement } from 'react';
import { writeClipboard } from '../clipboard';
import { OutsidePanel } from './OutsidePanel';
import { renderInNewRoot } from './renderInNewRoot';

/** Browser only. Answers whether the user took the text along. */
export const showOutsidePanel = (title: string, text: string) =>
  new Promise<boolean>((resolve) => {
    renderInNewRoot((close) => {
      const finish = (isCopied: boolean) => {
        close();
        resolve(isCopied);
      };
      return createElement(OutsidePanel, {
        title,
        text,
        onCopy: async () => finish(await writeClipboard(text)),
        onClose: () => finish(false),
      });
    });
  });
