import { useRouteParams } from '../navigation/useRouteParams';
import { ShopPage } from './ShopPage';

const withheldParams = ['params'];

/** Shows any page whose address its opener gives, as a screen or as a tab. */
export const WebviewScreen = () => (
  <ShopPage withheldParams={withheldParams} params={useRouteParams('WebviewScreen')} />
);
