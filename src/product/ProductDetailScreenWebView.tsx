import { ShopWebPage } from '../hosts/ShopWebPage';
import { useRouteParams } from '../navigation/useRouteParams';
import { productPageUrl } from './productPageUrl';

/** The shop site's page of the product. Its URL contains all route params. */
export const ProductDetailScreenWebView = () => (
  <ShopWebPage params={{ url: productPageUrl(useRouteParams('ProductDetailScreen')) }} />
);
