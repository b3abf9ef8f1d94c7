/** Wraps a handler, so that pages get the result or error in the expected format. */
export const withResponse =
  <Payload>(handler: (payload: Payload) => unknown, defaultError?: string) =>
  async (payload: Payload) => {
    try {
      return { success: true, data: await handler(payload) };
    } catch (error) {
      return { success: false, error: (error as Error).message || defaultError };
    }
  };
