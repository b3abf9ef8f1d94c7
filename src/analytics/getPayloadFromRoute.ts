import { ItemStore } from '../stores/ItemStore';

interface ScreenRoute {
  name: string;
  params?: object;
}

interface OpenedProduct {
  itemId?: string;
  recoMeta?: unknown;
  newRecoMeta?: unknown;
}

const productPages = ['ProductDetailScreen', 'MainStackDItemScreen'];

/** The next screen needs them, the log does not. */
const privateParams = ['previous_screen_name', 'phoneNumber', 'userName'];

/**
 * What a page view tells of a screen: what it was opened with, but nothing that says who the user is, no callbacks and
 * no whole products.
 */
export function getPayloadFromRoute({ name, params = {} }: ScreenRoute): Record<string, unknown> {
  const payload = Object.fromEntries(
    Object.entries(params).filter(
      ([key, value]) => !privateParams.includes(key) && typeof value !== 'function',
    ),
  );
  if (!productPages.includes(name)) return payload;

  const { itemInfo, ...rest } = payload;
  const { itemId, recoMeta, newRecoMeta } = (itemInfo ?? {}) as OpenedProduct;
  return {
    ...rest,
    itemId: rest.itemId ?? itemId,
    recoMeta: newRecoMeta ? null : (recoMeta ?? null),
    newRecoMeta: newRecoMeta ?? null,
    journeyBlock: ItemStore.journeyBlock,
  };
}
