import { useRouteParams } from '../navigation/useRouteParams';
import { BaseWebView } from '../ui/BaseWebView';
import { productPageAddress } from './productPageAddress';

export function ProductDetailScreenWebView() {
  const params = useRouteParams('ProductDetailScreen');
  return <BaseWebView source={{ uri: productPageAddress(params) }} />;
}
