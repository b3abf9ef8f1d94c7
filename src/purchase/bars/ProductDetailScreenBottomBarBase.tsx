import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { UnloadableView } from '../../ui/visibility/UnloadWhenBuried';

interface Props {
  appendLeftNode?: ReactNode;
  children: ReactNode;
}

/** `MainStackNavigator` adds the space for the system's navigation bar, so this bar needs none. */
export const ProductDetailScreenBottomBarBase = ({ appendLeftNode, children }: Props) => (
  <UnloadableView style={styles.bar}>
    {appendLeftNode}
    <View style={styles.content}>{children}</View>
  </UnloadableView>
);

export const buttonGroupStyle = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
  single: { flex: 0.85 },
  team: { flex: 1.15 },
});

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingTop: 12,
    paddingBottom: 8,
    paddingHorizontal: 16,
    borderTopWidth: 0.5,
    borderColor: ColorPalette.line,
    backgroundColor: ColorPalette.white,
  },
  content: { flex: 1, justifyContent: 'center', minHeight: 46 },
});
