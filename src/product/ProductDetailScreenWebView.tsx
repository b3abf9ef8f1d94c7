import { ShopWebPage } from '../hosts/ShopWebPage';
import { useRouteParams } from '../navigation/useRouteParams';
import { productPageUrl } from './productPageUrl';

/** The shop site's page of the product, which reads the route params from its URL. */
export const ProductDetailScreenWebView = () => (
  <ShopWebPage params={{ url: productPageUrl(useRouteParams('ProductDetailScreen')) }} />
);
