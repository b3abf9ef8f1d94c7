import { useRouteParams } from '../navigation/useRouteParams';
import { ShopWebPage } from './ShopWebPage';

const withheldParams = ['params'];

/** Shows any page whose address its opener gives, as a screen or as a tab. */
export const WebviewScreen = () => (
  <ShopWebPage withheldParams={withheldParams} params={useRouteParams('WebviewScreen')} />
);
