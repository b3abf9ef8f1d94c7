/**
 * Runs the handler of a message, and ignores its errors. Pages may omit data that the handler needs, and expect that
 * nothing happens then.
 */
export async function swallowErrors(action: () => unknown): Promise<void> {
  try {
    await action();
  } catch {
    // Probably the message lacked some data.
  }
}
