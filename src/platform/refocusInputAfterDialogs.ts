// biome-ignore lint/plugin: it draws none, and only asks which field has the focus
import { AppState, codegenNativeCommands, type HostInstance, TextInput } from 'react-native';
import { afterNextFrame } from './afterNextFrame';

// The field's own `focus` does nothing once it has the focus.
const commands = codegenNativeCommands<{ focus: (field: HostInstance) => void }>({
  supportedCommands: ['focus'],
});

/**
 * The system opens no keyboard for a field that gets the focus while a dialog or a sheet is still going, which are windows
 * of their own. Such a field asks for it once the window below is in front again. Returns the function that ends this.
 */
export function refocusInputAfterDialogs(): () => void {
  let previousField: HostInstance | undefined;
  const listeners = [
    AppState.addEventListener('blur', () => {
      previousField = TextInput.State.currentlyFocusedInput();
    }),
    AppState.addEventListener('focus', async () => {
      // A field that takes the focus when it appears tells so a little later.
      await afterNextFrame();
      const field = TextInput.State.currentlyFocusedInput();
      // Whoever has closed the keyboard of the same field doesn't want it back.
      if (field && field !== previousField) commands.focus(field);
    }),
  ];
  return () => {
    for (const listener of listeners) listener.remove();
  };
}
