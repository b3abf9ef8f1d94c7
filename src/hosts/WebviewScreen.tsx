import { useRouteParams } from '../navigation/useRouteParams';
import { ShopWebPage } from './ShopWebPage';

const withheldParams = ['params'];

/** Shows the web page of its `url` param, as a screen or as a tab. */
export const WebviewScreen = () => (
  <ShopWebPage withheldParams={withheldParams} params={useRouteParams('WebviewScreen')} />
);
