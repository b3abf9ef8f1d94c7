/*
 * Builds the HTML of a grid of product buttons for the pages that the backend renders itself.
 */
import { won } from '../../src/text/won';
import { escapeHtml } from '../pages/createHtmlResponse';
import type { Product } from '../seeds/Product';
import { pictureUrlsOf } from '../seeds/productList';
import { currentVariantGroupOf } from './variantGroups';

/** The page has to define `openProduct(id)`. */
export const renderProductTiles = (products: Product[], origin: string, now: Date) => {
  const tiles = products.map((product) => {
    // The prices depend on `now`, because the current variant group of a product can change with
    // time.
    const { minTeamPurchasePrice, minIndividualPurchasePrice, discountRate } =
      currentVariantGroupOf(product, now);
    // Without a discount this is `false`, which drops both the crossed-out price and the
    // percentage below.
    const saving = discountRate > 0 && `<s>${won(minIndividualPurchasePrice)}</s>`;
    return `<button class="tile" onclick="openProduct('${product._id}')">
      <img src="${pictureUrlsOf(product, origin)[0]}" alt="">
      <span>${escapeHtml(product.title)}</span>
      ${saving || ''}<b>${saving ? `<em>${discountRate}%</em> ` : ''}${won(minTeamPurchasePrice)}</b>
    </button>`;
  });
  return `<div class="tiles">${tiles.join('')}</div>`;
};
