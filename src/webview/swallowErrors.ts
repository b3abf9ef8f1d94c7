/** A page may leave out anything that an answer needs. It expects that nothing happens then. */
export async function swallowErrors(act: () => unknown): Promise<void> {
  try {
    await act();
  } catch {
    // The page has said nothing that could be done.
  }
}
