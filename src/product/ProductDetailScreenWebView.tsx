import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useRouteParams } from '../navigation/useRouteParams';
import { BaseWebView } from '../ui/BaseWebView';
import { productPageAddress } from './productPageAddress';

export function ProductDetailScreenWebView() {
  const params = useRouteParams('ProductDetailScreen');
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={{ flex: 1, paddingTop: top, paddingBottom: bottom }}>
      <BaseWebView source={{ uri: productPageAddress(params) }} />
    </View>
  );
}
