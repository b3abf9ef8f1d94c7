/** Wraps a handler, so that pages get its result or error in the format that they expect. */
export const withResponse =
  <Payload>(handler: (payload: Payload) => unknown, defaultError?: string) =>
  async (payload: Payload) => {
    try {
      return { success: true, data: await handler(payload) };
    } catch (error) {
      return { success: false, error: (error as Error).message || defaultError };
    }
  };
