import type { RefObject } from 'react';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import type { PurchasableProduct } from './entry/useOrderItemFacts';
import type { LinkReceivedCheck } from './teams/useCheckIfLinkReceived';

/** Props of the sections for selecting and buying. They read all other data themselves. */
export interface PurchaseSectionProps<Product = PurchasableProduct> {
  params: ProductDetailScreenParams;
  productRef: Product;
  link: LinkReceivedCheck;
  /** Id of this visit of the page, for orders. `null` until the backend has responded. */
  visitId: RefObject<string | null>;
}
