/** Runs the handler of a message, and ignores errors, because pages may omit data that the handler needs. */
export async function swallowErrors(action: () => unknown): Promise<void> {
  try {
    await action();
  } catch {
    // Probably the message lacked some data.
  }
}
