import { ShopWebPage } from '../hosts/ShopWebPage';
import { useRouteParams } from '../navigation/useRouteParams';
import { productPageUrl } from './productPageUrl';

/** The shop site's own page of the product learns everything from its address. */
export const ProductDetailScreenWebView = () => (
  <ShopWebPage params={{ url: productPageUrl(useRouteParams('ProductDetailScreen')) }} />
);
