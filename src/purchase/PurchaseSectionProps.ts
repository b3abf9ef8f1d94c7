import type { RefObject } from 'react';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import type { PurchasableProduct } from './entry/useOrderItemFacts';
import type { LinkReceivedCheck } from './teams/useCheckIfLinkReceived';

export interface PurchaseSectionProps<Product = PurchasableProduct> {
  params: ProductDetailScreenParams;
  productRef: Product;
  link: LinkReceivedCheck;
  /** Id of this visit to the page, which is stored in most orders. `null` until this page has recorded a visit. */
  visitId: RefObject<string | null>;
}
