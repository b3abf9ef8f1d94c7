/** Decodes a value of a URL. Returns it unchanged if it isn't properly encoded. */
export function safeDecodeURIComponent(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
