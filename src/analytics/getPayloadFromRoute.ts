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

/** What a page view tells of a screen: what it was opened with, but no callbacks and no whole products. */
export function getPayloadFromRoute({ name, params = {} }: ScreenRoute): Record<string, unknown> {
  const payload = Object.fromEntries(
    Object.entries(params).filter(
      ([key, value]) => key !== 'previous_screen_name' && typeof value !== 'function',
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
