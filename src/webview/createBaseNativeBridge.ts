import { type BridgeMethod, bridgeMethods } from './bridgeMethods';

/** They may wait, and give what the page gets as `payload`. */
// biome-ignore lint/suspicious/noExplicitAny: a page sends whatever it likes
export type BridgeHandlers = Partial<Record<BridgeMethod, (payload: any) => unknown>>;

interface Options {
  /** Brings a text into the page. */
  postMessage: (text: string) => void;
  /** Gets every message that is no request. */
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

/**
 * Answers the named requests of a page, each once and as soon as its answer is there. Who fails does not answer: the page
 * sets its own limits.
 */
export function createBaseNativeBridge(
  handlers: BridgeHandlers,
  { postMessage, fallback }: Options,
) {
  const methodHandlers = {
    ...handlers,
    getAllowedMethods: () => ({ methods: Object.keys(handlers) }),
  };
  return {
    /** Answers whether the text was a request. */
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
        // No answer.
      }
      return true;
    },
  };
}
