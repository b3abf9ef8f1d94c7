import { readStored, removeStored, writeStored } from '../platform/storage';
import { buildLongLink } from './longLink';
import { type ShareLinkContent, shareLinkBuilders } from './shareLinkBuilders';

interface LinkService {
  /** Returns `undefined` if no link could be created. */
  createLink: (share: ShareLinkContent) => Promise<string | undefined>;
  /** Start of all links of the service, without the trailing slash. */
  prefix: () => string;
  /** Suffix of the storage keys. Each link service has its own suffix. */
  keySuffix: string;
}

type Builders = typeof shareLinkBuilders;
export type LinkMakers = {
  [Name in keyof Builders]: (share: Parameters<Builders[Name]>[0]) => Promise<string>;
};

function storageKeysOf(
  { service, shareType, owner }: NonNullable<ShareLinkContent['storage']>,
  keySuffix: string,
) {
  const start = `@${service}_link_${shareType}`;
  const name = `${start}_${owner}${keySuffix}`;
  const candidates = [`${start}_${owner}`, `${start}_new_${owner}`, start, `${start}_new`];
  return { name, legacyKeys: candidates.filter((legacyKey) => legacyKey !== name) };
}

/**
 * Creates a function for each kind of share link. If `createLink` returns no link, the function returns a long link.
 */
export function createLinkMakers({ createLink, prefix, keySuffix }: LinkService): LinkMakers {
  const createNewLink = async (share: ShareLinkContent) =>
    (await createLink(share)) ?? buildLongLink(share);

  async function make(share: ShareLinkContent) {
    if (!share.storage) return createNewLink(share);
    const { name, legacyKeys } = storageKeysOf(share.storage, keySuffix);
    for (const legacyKey of legacyKeys) removeStored(legacyKey).catch(() => {});
    const storedLink = await readStored(name).catch(() => null);
    if (storedLink?.startsWith(`${prefix()}/`)) return storedLink;
    const link = await createNewLink(share);
    // If the service has failed, `link` is a fallback link. It isn't persisted, so that the next call tries again.
    if (link.startsWith(`${prefix()}/`)) writeStored(name, link).catch(() => {});
    return link;
  }

  const makers = Object.entries(shareLinkBuilders).map(([name, builder]) => [
    name,
    (share: never) => make(builder(share)),
  ]);
  return Object.fromEntries(makers);
}
