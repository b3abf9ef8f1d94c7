import { swallowErrors } from './swallowErrors';

/** A command that a page sends by changing the fragment of its URL. */
export interface PageCommand {
  /** The text in the URL that identifies the command. */
  marker: string;
  /** Whether the URL also contains a JSON argument for the command. */
  hasArgument?: boolean;
  /** How long a repeated command is ignored, in milliseconds. Web views may report the same URL several times. */
  duplicateWindowMs?: number;
  allowsFurtherCommands?: boolean;
  // biome-ignore lint/suspicious/noExplicitAny: pages can send anything
  run: (argument: any, url: string) => unknown;
}

const parseArgument = (url: string, marker: string) =>
  JSON.parse(decodeURIComponent(url.split(marker)[1]!));

export interface PageCommands {
  table: readonly PageCommand[];
  /** How long commands are ignored after a URL change, in milliseconds. Some pages change their URL repeatedly. */
  pauseAfter?: number | ((url: string) => number);
}

/** Returns a function that runs the commands in a URL. */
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
