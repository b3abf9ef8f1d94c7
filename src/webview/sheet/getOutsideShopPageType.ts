/*
 * Classifies an address by the path prefixes from the app's configuration, using two patterns
 * built once at load and plain substring checks for lists.
 */
import { AppConfig } from '../../config/AppConfig';

export type OutsideShopPageType =
  /** A list of products. */
  | 'PLP'
  /** A page of a product. */
  | 'PDP'
  /** The seller's contact page, despite the name. */
  | 'PDP_DETAIL'
  | 'OTHER';

const { search, shopping, smartStore, brandStore } = AppConfig.outsideShopPrefixes;

const createProductPattern = (prefixes: string[], suffix = '') => {
  // Escapes special characters, so that a dot in a prefix matches just a dot.
  const escaped = prefixes.map((prefix) => prefix.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'));
  return new RegExp(`(?:${escaped.join('|')})/[^/]+/products/\\d+${suffix}`);
};
const product = createProductPattern([smartStore, brandStore]);
const contact = createProductPattern([smartStore], '/contact$');

export const isNaverPDP = (url = '') => product.test(url);

export function getOutsideShopPageType(url = ''): OutsideShopPageType {
  // Must come first: the product pattern also matches contact addresses.
  if (contact.test(url)) return 'PDP_DETAIL';
  if (isNaverPDP(url)) return 'PDP';
  return url.includes(search) || url.includes(`${shopping}/search`) ? 'PLP' : 'OTHER';
}
