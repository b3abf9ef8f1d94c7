/** Ignores errors, because the page may omit data that the handler needs. */
export async function swallowErrors(action: () => unknown): Promise<void> {
  try {
    await action();
  } catch {
    // Errors are ignored.
  }
}
