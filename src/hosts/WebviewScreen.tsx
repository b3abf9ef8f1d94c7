/*
 * Shows the ShopWebPage for the WebviewScreen route, with 'params' as its withheld param.
 */
import { useRouteParams } from '../navigation/useRouteParams';
import { ShopWebPage } from './ShopWebPage';

const withheldParams = ['params'];

export const WebviewScreen = () => (
  <ShopWebPage withheldParams={withheldParams} params={useRouteParams('WebviewScreen')} />
);
