// biome-ignore lint/plugin: only reads which field is focused, and renders none
import { AppState, codegenNativeCommands, type HostInstance, TextInput } from 'react-native';
import { afterNextFrame } from './afterNextFrame';

// Used instead of the field's own `focus`, which does nothing if the field is already focused.
const commands = codegenNativeCommands<{ focus: (field: HostInstance) => void }>({
  supportedCommands: ['focus'],
});

/**
 * Android doesn't open the keyboard for a field that is focused while a dialog or sheet is still closing, because those
 * are windows of their own. This opens the keyboard once the app's main window is active again. Returns a function that
 * removes the listeners.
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
