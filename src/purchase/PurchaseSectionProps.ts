import type { RefObject } from 'react';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import type { PurchasableProduct } from './entry/useOrderItemFacts';
import type { LinkReceivedCheck } from './teams/useCheckIfLinkReceived';

/** What the product page gives each of its places for choosing and buying. What else one needs, it reads for itself. */
export interface PurchaseSectionProps<Product = PurchasableProduct> {
  params: ProductDetailScreenParams;
  productRef: Product;
  link: LinkReceivedCheck;
  /** The visit of this page, once the backend knows of it. Orders name it. */
  visitId: RefObject<string | null>;
}
