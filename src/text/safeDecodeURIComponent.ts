/** Decodes a value from a URL. Returns the value unchanged if it isn't properly encoded. */
export function safeDecodeURIComponent(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
