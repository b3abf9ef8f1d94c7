/** A message from a web page. The fields depend on the page. */
export interface PageMessage {
  type: string;
  // biome-ignore lint/suspicious/noExplicitAny: pages can send anything
  [member: string]: any;
}

/** A text that isn't JSON becomes the `type` of the message. */
export function parsePageMessage(text: string): PageMessage | undefined {
  try {
    const message = JSON.parse(text);
    return typeof message === 'object' && message ? message : undefined;
  } catch {
    return { type: text };
  }
}
