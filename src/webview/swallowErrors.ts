/** Runs a handler for a page, and ignores errors, because the page may omit data that the handler needs. */
export async function swallowErrors(action: () => unknown): Promise<void> {
  try {
    await action();
  } catch {
    // Probably the page has omitted some data.
  }
}
