const readText = (bytes: Uint8Array, start: number, end: number) =>
  String.fromCharCode(...bytes.subarray(start, end));

/** So many bytes of a file tell it. */
export const imageHeaderLength = 32;

/** Whether parts of a picture may be transparent, by the beginning of its file. */
export function hasTransparency(head: Uint8Array): boolean {
  // The color type: 0 and 2 are plain, 3 can have a transparent color, and 4 and 6 say it for each point.
  if (readText(head, 1, 4) === 'PNG') return ![0, 2].includes(head[25] ?? 0);
  if (readText(head, 8, 12) === 'WEBP') {
    const flagAt = { VP8X: 20, VP8L: 24 }[readText(head, 12, 16)];
    return flagAt !== undefined && Boolean(head[flagAt]! & 0x10);
  }
  return readText(head, 0, 3) === 'GIF';
}
