// biome-ignore lint/plugin: only reads which field is focused, and renders none
import { AppState, codegenNativeCommands, type HostInstance, TextInput } from 'react-native';
import { afterNextFrame } from './afterNextFrame';

// Used instead of the field's own `focus`, which does nothing if the field is already focused.
const commands = codegenNativeCommands<{ focus: (field: HostInstance) => void }>({
  supportedCommands: ['focus'],
});

/**
 * Opens the keyboard for a field that was focused while a dialog or sheet was still closing. Android doesn't do this by
 * itself. Returns a function that removes the listeners.
 */
export function refocusInputAfterDialogs(): () => void {
  let previousField: HostInstance | undefined;
  const listeners = [
    AppState.addEventListener('blur', () => {
      previousField = TextInput.State.currentlyFocusedInput();
    }),
    AppState.addEventListener('focus', async () => {
      // A field with `autoFocus` reports its focus a little later.
      await afterNextFrame();
      const field = TextInput.State.currentlyFocusedInput();
      // If the same field was focused before, the user may have closed its keyboard on purpose.
      if (field && field !== previousField) commands.focus(field);
    }),
  ];
  return () => {
    for (const listener of listeners) listener.remove();
  };
}
