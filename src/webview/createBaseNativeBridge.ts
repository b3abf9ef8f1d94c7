import { type BridgeMethod, bridgeMethods } from './bridgeMethods';

/** Handlers for the requests of a page. The page gets each result as `payload`. */
// biome-ignore lint/suspicious/noExplicitAny: pages can send anything
export type BridgeHandlers = Partial<Record<BridgeMethod, (payload: any) => unknown>>;

interface Options {
  postMessage: (text: string) => void;
  /** Called for each message that isn't a request. */
  fallback?: (text: string) => void;
}

const methodOf = new Map(
  (['getAllowedMethods', ...bridgeMethods] as const).map((method) => [`REQ_${method}`, method]),
);

export function parseBridgeRequest(text: string) {
  try {
    const { id, type, payload } = JSON.parse(text);
    const method = methodOf.get(type);
    return id && method ? { id, method, payload } : undefined;
  } catch {
    return undefined;
  }
}

export const toBridgeResponse = (
  { id, method }: { id: unknown; method: string },
  payload: unknown,
) => ({
  type: `RES_${method}`,
  payload: payload ?? {},
  id,
});

/** Responds to a page's requests with the results of `handlers`. */
export function createBaseNativeBridge(
  handlers: BridgeHandlers,
  { postMessage, fallback }: Options,
) {
  const methodHandlers = {
    ...handlers,
    getAllowedMethods: () => ({ methods: Object.keys(handlers) }),
  };
  return {
    /** Returns whether the text was a request. */
    async listener(text: string): Promise<boolean> {
      const request = parseBridgeRequest(text);
      if (!request) {
        fallback?.(text);
        return false;
      }
      try {
        const result = await methodHandlers[request.method]!(request.payload);
        postMessage(JSON.stringify(toBridgeResponse(request, result)));
      } catch {
        // If a handler fails, the page gets no response and waits for its own timeout.
      }
      return true;
    },
  };
}
