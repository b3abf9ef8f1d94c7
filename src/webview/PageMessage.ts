/** What a page says. Which of its members are there depends on the type, and on the page. */
export interface PageMessage {
  type: string;
  // biome-ignore lint/suspicious/noExplicitAny: a page sends whatever it likes
  [member: string]: any;
}

/** A word by itself counts as the type of an empty message. */
export function parsePageMessage(text: string): PageMessage | undefined {
  try {
    const message = JSON.parse(text);
    return typeof message === 'object' && message ? message : undefined;
  } catch {
    return { type: text };
  }
}
