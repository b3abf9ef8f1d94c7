/** The pages' form of an answer, for what can fail. */
export const withResponse =
  <Payload>(answer: (payload: Payload) => unknown, usualError?: string) =>
  async (payload: Payload) => {
    try {
      return { success: true, data: await answer(payload) };
    } catch (error) {
      return { success: false, error: (error as Error).message || usualError };
    }
  };
