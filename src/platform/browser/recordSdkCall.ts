interface JournalEntry {
  sdk: string;
  call: string;
  args: unknown[];
  at: string;
}

declare global {
  interface Window {
    __journal?: JournalEntry[];
  }
}

/** Records a call to an SDK that the browser build doesn't contain. Tests read the record. */
export function recordSdkCall(sdk: string, call: string, ...args: unknown[]) {
  window.__journal ??= [];
  window.__journal.push({ sdk, call, args, at: new Date().toISOString() });
}
