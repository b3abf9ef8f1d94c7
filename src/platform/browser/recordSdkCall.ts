interface JournalEntry {
  sdk: string;
  call: string;
  args: unknown[];
  at: string;
}

declare global {
  interface Window {
    /** What the application would have told its outside SDKs, oldest first. */
    __journal?: JournalEntry[];
  }
}

/** The browser has none of the outside SDKs: their browser halves keep here what they were told. */
export function recordSdkCall(sdk: string, call: string, ...args: unknown[]) {
  window.__journal ??= [];
  window.__journal.push({ sdk, call, args, at: new Date().toISOString() });
}
