import { ShopPage } from '../hosts/ShopPage';
import { useRouteParams } from '../navigation/useRouteParams';
import { productPageUrl } from './productPageUrl';

/** The shop site's own page of the product learns everything from its address. */
export const ProductDetailScreenWebView = () => (
  <ShopPage params={{ url: productPageUrl(useRouteParams('ProductDetailScreen')) }} />
);
