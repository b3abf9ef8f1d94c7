import { useRouteParams } from '../navigation/useRouteParams';
import { ShopPage } from './ShopPage';

const keptParams = ['params'];

/** Shows any page whose address its opener gives, as a screen or as a tab. */
export const WebviewScreen = () => (
  <ShopPage keptParams={keptParams} params={useRouteParams('WebviewScreen')} />
);
