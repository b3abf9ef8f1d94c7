import { createElement } from 'react';
import { writeClipboard } from '../clipboard';
import { ExternalAppPanel } from './ExternalAppPanel';
import { renderInNewRoot } from './renderInNewRoot';

/** Browser only. Shows a panel where a phone would open another app. Returns whether the user copied the text. */
export const showExternalAppPanel = (title: string, text: string) =>
  new Promise<boolean>((resolve) => {
    renderInNewRoot((close) => {
      const finish = (isCopied: boolean) => {
        close();
        resolve(isCopied);
      };
      return createElement(ExternalAppPanel, {
        title,
        text,
        onCopy: async () => finish(await writeClipboard(text)),
        onClose: () => finish(false),
      });
    });
  });
