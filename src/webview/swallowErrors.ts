/**
 * Runs the handler of a message. Pages may leave out data that the handler needs, and expect that nothing happens then.
 */
export async function swallowErrors(action: () => unknown): Promise<void> {
  try {
    await action();
  } catch {
    // The message lacked some data.
  }
}
