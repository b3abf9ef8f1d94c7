import { readStored, removeStored, writeStored } from '../platform/storage';
import { longLink } from './longLink';
import { type ShareLink, shareLinkBuilders } from './shareLinkBuilders';

interface LinkService {
  /** Gives nothing when the service fails. */
  issue: (share: ShareLink) => Promise<string | undefined>;
  /** What its links begin with. */
  prefix: () => string;
  /** Ends the names under which the device keeps them. */
  mark: string;
}

type Kinds = typeof shareLinkBuilders;
export type LinkMakers = {
  [Name in keyof Kinds]: (share: Parameters<Kinds[Name]>[0]) => Promise<string>;
};

/** Earlier versions kept links under other names, some of them without the user who had shared them. */
function storageKeysOf(
  { service, shareType, owner }: NonNullable<ShareLink['storage']>,
  mark: string,
) {
  const start = `@${service}_link_${shareType}`;
  const name = `${start}_${owner}${mark}`;
  const others = [`${start}_${owner}`, `${start}_new_${owner}`, start, `${start}_new`];
  return { name, older: others.filter((other) => other !== name) };
}

/** For each kind of share the function that makes its link. It always gives one that a chat can open. */
export function createLinkMakers({ issue, prefix, mark }: LinkService): LinkMakers {
  const makeAnew = async (share: ShareLink) => (await issue(share)) ?? longLink(share);

  async function make(share: ShareLink) {
    if (!share.storage) return makeAnew(share);
    const { name, older } = storageKeysOf(share.storage, mark);
    for (const other of older) removeStored(other).catch(() => {});
    const kept = await readStored(name).catch(() => null);
    if (kept?.startsWith(`${prefix()}/`)) return kept;
    const link = await makeAnew(share);
    // A long link stands in for this once.
    if (link.startsWith(`${prefix()}/`)) writeStored(name, link).catch(() => {});
    return link;
  }

  const makers = Object.entries(shareLinkBuilders).map(([name, kind]) => [
    name,
    (share: never) => make(kind(share)),
  ]);
  return Object.fromEntries(makers);
}
