import type { AlertButton } from 'react-native';

export type DialogButton = AlertButton;

export interface Dialog {
  title: string;
  message: string;
  buttons: DialogButton[];
}

let lastAnswer: Promise<void> = Promise.resolve();

/** Once no dialog is open: a sheet that came by itself would lie over it. */
export async function afterDialogs(): Promise<void> {
  const awaited = lastAnswer;
  await awaited;
  if (awaited !== lastAnswer) await afterDialogs();
}

/** Shows one dialog after the other; the next one waits until a button of the present one is pressed. */
export function createDialogQueue(
  show: (dialog: Dialog, answer: (button: DialogButton) => void) => void,
) {
  const waiting: Dialog[] = [];
  let isShowing = false;

  function showNext() {
    const dialog = isShowing ? undefined : waiting.shift();
    if (!dialog) return;
    isShowing = true;
    let end = () => {};
    lastAnswer = new Promise((resolve) => {
      end = resolve;
    });
    show(dialog, (button) => {
      isShowing = false;
      try {
        button.onPress?.();
      } finally {
        showNext();
        end();
      }
    });
  }

  return (title: string, message = '', buttons: DialogButton[] = []) => {
    const given = buttons.length > 0 ? buttons : [{}];
    waiting.push({
      title,
      message,
      buttons: given.map((button) => ({ ...button, text: button.text || '확인' })),
    });
    showNext();
  };
}
