import { swallowErrors } from './swallowErrors';

/** What a page can ask for by changing the fragment of its own address. */
export interface PageCommand {
  /** Found anywhere in the address. */
  marker: string;
  /** Behind the marker stands a record, which goes to `run` before the address. */
  hasArgument?: boolean;
  /** A repeat within this time is dropped: one change of an address is reported several times. */
  duplicateWindowMs?: number;
  /** Further commands in the same address are obeyed as well. */
  allowsFurtherCommands?: boolean;
  // biome-ignore lint/suspicious/noExplicitAny: a page sends whatever it likes
  run: (argument: any, url: string) => unknown;
}

const parseArgument = (url: string, marker: string) =>
  JSON.parse(decodeURIComponent(url.split(marker)[1]!));

export interface PageCommands {
  table: readonly PageCommand[];
  /** For how long after this address no other is looked at, in milliseconds: pages change theirs in bursts. */
  pauseAfter?: number | ((url: string) => number);
}

/**
 * Gives the function that obeys the commands in an address, in the order of their table. Only the last guarded command
 * is held back: another one in between sets it free.
 */
export function createCommandRunner() {
  let lastMarker = '';
  let pausedUntil = 0;
  const blockRepeats = (marker: string, durationMs: number) => {
    lastMarker = marker;
    setTimeout(() => {
      lastMarker = '';
    }, durationMs);
  };

  return (url: string, { table, pauseAfter = 0 }: PageCommands) => {
    const now = Date.now();
    if (now < pausedUntil) return;
    pausedUntil = now + (typeof pauseAfter === 'number' ? pauseAfter : pauseAfter(url));
    for (const { marker, hasArgument, duplicateWindowMs, allowsFurtherCommands, run } of table) {
      if (!url.includes(marker) || (duplicateWindowMs && lastMarker === marker)) continue;
      if (duplicateWindowMs) blockRepeats(marker, duplicateWindowMs);
      swallowErrors(() => run(hasArgument ? parseArgument(url, marker) : undefined, url));
      if (!allowsFurtherCommands) return;
    }
  };
}
