/** Which advertisement brought the user here. */
export interface AdLink {
  channel: string;
  adNumber: string;
}

/** Reads "zumivo://adLink/CHANNEL/NUMBER". */
export function parseAdLink(link: string | undefined): AdLink | undefined {
  const [, channel, adNumber] = link?.match(/^zumivo:\/\/adLink\/([^/?#]+)\/([^/?#]+)/) ?? [];
  return channel && adNumber ? { channel, adNumber } : undefined;
}
