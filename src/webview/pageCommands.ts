import { swallowErrors } from './swallowErrors';

/** A command that a page can send by changing the fragment of its own URL, the part after "#". */
export interface PageCommand {
  /** Text that identifies the command, anywhere in the URL. */
  marker: string;
  /** Whether an encoded JSON object follows the marker. `run` gets the object as its first argument. */
  hasArgument?: boolean;
  /**
   * How long repetitions of the command are ignored, in milliseconds. Web views may report one change of the URL
   * several times.
   */
  duplicateWindowMs?: number;
  /** Whether further commands in the same URL run as well. */
  allowsFurtherCommands?: boolean;
  // biome-ignore lint/suspicious/noExplicitAny: pages can send anything
  run: (argument: any, url: string) => unknown;
}

const parseArgument = (url: string, marker: string) =>
  JSON.parse(decodeURIComponent(url.split(marker)[1]!));

export interface PageCommands {
  table: readonly PageCommand[];
  /**
   * How long further URLs are ignored after a URL was checked, in milliseconds. Some pages change their URL several
   * times in a row.
   */
  pauseAfter?: number | ((url: string) => number);
}

/**
 * Returns a function that runs the commands in a URL, in the order of `table`. A repeated command is ignored for
 * `duplicateWindowMs`, unless a different command has run in between.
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
