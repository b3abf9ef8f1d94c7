import { alert } from './dialogs';

/** Asks by a dialog, and answers whether the user has pressed the second of its two buttons. */
export const confirm = (title: string, message: string, [no, yes]: readonly [string, string]) =>
  new Promise<boolean>((done) =>
    alert(title, message, [
      { text: no, style: 'cancel', onPress: () => done(false) },
      { text: yes, onPress: () => done(true) },
    ]),
  );
