import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BasicHeader } from '../ui/BasicHeader';
import { ColorPalette } from '../ui/ColorPalette';

/** Heads a category that fills the whole screen. */
export function CategoryHeader({ title = '전체 상품' }: { title?: string }) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={{ paddingTop: top, backgroundColor: ColorPalette.white }}>
      <BasicHeader border title={title} />
    </View>
  );
}
