/** A message from a page. The other members depend on the type and on the page. */
export interface PageMessage {
  type: string;
  // biome-ignore lint/suspicious/noExplicitAny: pages can send anything
  [member: string]: any;
}

/** Parses a message. A text that isn't JSON becomes the `type` of an otherwise empty message. */
export function parsePageMessage(text: string): PageMessage | undefined {
  try {
    const message = JSON.parse(text);
    return typeof message === 'object' && message ? message : undefined;
  } catch {
    return { type: text };
  }
}
