import { AppConfig } from '../../config/AppConfig';

export type OutsideShopPageType =
  /** A list of products. */
  | 'PLP'
  /** A product. */
  | 'PDP'
  /** Whom a product's buyer turns to. */
  | 'PDP_DETAIL'
  | 'OTHER';

const { search, shopping, smartStore, brandStore } = AppConfig.outsideShopPrefixes;

/** The path of a product behind one of these places. */
const createProductPattern = (prefixes: string[], suffix = '') => {
  const escaped = prefixes.map((prefix) => prefix.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'));
  return new RegExp(`(?:${escaped.join('|')})/[^/]+/products/\\d+${suffix}`);
};
const product = createProductPattern([smartStore, brandStore]);
const contact = createProductPattern([smartStore], '/contact$');

export const isNaverPDP = (url = '') => product.test(url);

/** What kind of page of an outside shop stands at that address. */
export function getOutsideShopPageType(url = ''): OutsideShopPageType {
  if (contact.test(url)) return 'PDP_DETAIL';
  if (isNaverPDP(url)) return 'PDP';
  return url.includes(search) || url.includes(`${shopping}/search`) ? 'PLP' : 'OTHER';
}
