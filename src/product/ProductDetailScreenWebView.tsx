import { ShopPage } from '../hosts/ShopPage';
import { useRouteParams } from '../navigation/useRouteParams';
import { productPageAddress } from './productPageAddress';

/** The shop site's own page of the product learns everything from its address. */
export const ProductDetailScreenWebView = () => (
  <ShopPage params={{ url: productPageAddress(useRouteParams('ProductDetailScreen')) }} />
);
