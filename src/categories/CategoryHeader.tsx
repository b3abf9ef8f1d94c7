import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BasicHeader } from '../ui/BasicHeader';

/** Heads a category that fills the whole screen. */
export function CategoryHeader({ title = '전체 상품' }: { title?: string }) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={{ paddingTop: top, backgroundColor: '#FFF' }}>
      <BasicHeader border title={title} />
    </View>
  );
}
