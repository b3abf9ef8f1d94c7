/** A page may leave out anything that an answer needs. It expects that nothing happens then. */
export async function swallowErrors(action: () => unknown): Promise<void> {
  try {
    await action();
  } catch {
    // The page has said nothing that could be done.
  }
}
