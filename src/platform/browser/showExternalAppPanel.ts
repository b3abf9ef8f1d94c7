import { createElement } from 'react';
import { writeClipboard } from '../clipboard';
import { ExternalAppPanel } from './ExternalAppPanel';
import { renderInNewRoot } from './renderInNewRoot';

/** Browser only. Shows a panel instead of opening another app. Returns whether the user copied `text`. */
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
