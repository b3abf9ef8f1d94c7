// biome-ignore lint/plugin: only reads which field is focused
import { AppState, codegenNativeCommands, type HostInstance, TextInput } from 'react-native';
import { afterNextFrame } from './afterNextFrame';

// Uses the native command, because a field's own `focus` does nothing if the field is already focused.
const commands = codegenNativeCommands<{ focus: (field: HostInstance) => void }>({
  supportedCommands: ['focus'],
});

/** Opens the keyboard for a field that was focused while a dialog or sheet was still closing. */
export function refocusInputAfterDialogs(): () => void {
  let previousField: HostInstance | undefined;
  const listeners = [
    AppState.addEventListener('blur', () => {
      previousField = TextInput.State.currentlyFocusedInput();
    }),
    AppState.addEventListener('focus', async () => {
      // Gives fields with `autoFocus` time to get the focus.
      await afterNextFrame();
      const field = TextInput.State.currentlyFocusedInput();
      // Skips a field that already had the focus before the dialog, because the user may have closed the keyboard on
      // purpose.
      if (field && field !== previousField) commands.focus(field);
    }),
  ];
  return () => {
    for (const listener of listeners) listener.remove();
  };
}
