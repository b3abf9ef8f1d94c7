import { ShopWebPage } from '../hosts/ShopWebPage';
import { useRouteParams } from '../navigation/useRouteParams';
import { productPageUrl } from './productPageUrl';

/** The product's page on the shop site. This page reads the route params from its URL. */
export const ProductDetailScreenWebView = () => (
  <ShopWebPage params={{ url: productPageUrl(useRouteParams('ProductDetailScreen')) }} />
);
