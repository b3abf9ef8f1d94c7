import { ShopWebPage } from '../hosts/ShopWebPage';
import { useRouteParams } from '../navigation/useRouteParams';
import { productPageUrl } from './productPageUrl';

/** The shop site reads the route params from the URL. */
export const ProductDetailScreenWebView = () => (
  <ShopWebPage params={{ url: productPageUrl(useRouteParams('ProductDetailScreen')) }} />
);
