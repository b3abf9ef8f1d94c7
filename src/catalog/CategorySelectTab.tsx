import { Fragment, type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CategoryRename } from '../text/CategoryRename';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { TextAtom } from '../ui/text/TextAtom';

export interface SelectableCategory {
  _id: string | number;
  /** Categories without a Korean name get no tab. */
  largeCategoryNames: { kr?: string; en?: string };
}

interface Tab<Category> {
  category: Category;
  categoryName: string;
  onPress: () => void;
  isSelected: boolean;
}

interface Props<Category> {
  categoryTree: readonly Category[];
  selectedCategoryId: string | number;
  setSelectedCategoryId: (id: string) => void;
  onChangeCategory?: (id: string) => void;
  /** Renders one tab. A selected tab must look different. */
  renderItem?: (tab: Tab<Category>) => ReactNode;
  style?: StyleProp<ViewStyle>;
}

const margin = 16;

/** Tab bar of the large categories. Scrolls to the selected tab. */
export function CategorySelectTab<Category extends SelectableCategory>({
  categoryTree,
  selectedCategoryId,
  setSelectedCategoryId,
  onChangeCategory,
  renderItem = (tab) => <PlainTab {...tab} />,
  style,
}: Props<Category>) {
  const { width } = useZumivoWindowDimensions();
  const row = useRef<ScrollView>(null);
  const tabOffsets = useRef<Record<string, number>>({});
  const selectedId = String(selectedCategoryId);
  const scrollToTab = (id: string, animated: boolean) => {
    const offset = tabOffsets.current[id];
    if (offset !== undefined) row.current?.scrollTo({ x: Math.max(0, offset - margin), animated });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: scrolls only for a new selection or window width
  useEffect(() => scrollToTab(selectedId, true), [selectedId, width]);
  return (
    <ScrollView
      accessibilityRole="tablist"
      contentContainerStyle={styles.content}
      horizontal
      ref={row}
      showsHorizontalScrollIndicator={false}
      style={[styles.row, style]}
    >
      {categoryTree.map((category) => {
        const id = String(category._id);
        const name = category.largeCategoryNames.kr;
        if (!name) return <Fragment key={id} />;
        return (
          <View
            key={id}
            onLayout={({ nativeEvent }) => {
              const isNew = tabOffsets.current[id] === undefined;
              tabOffsets.current[id] = nativeEvent.layout.x;
              if (isNew && id === selectedId) scrollToTab(id, false);
            }}
          >
            {renderItem({
              category,
              categoryName: CategoryRename(name),
              isSelected: id === selectedId,
              onPress: () => {
                setSelectedCategoryId(id);
                onChangeCategory?.(id);
              },
            })}
          </View>
        );
      })}
    </ScrollView>
  );
}

const PlainTab = ({ categoryName, isSelected, onPress }: Omit<Tab<never>, 'category'>) => (
  <Touchable
    accessibilityRole="tab"
    aria-selected={isSelected}
    onPress={onPress}
    style={styles.tab}
  >
    <View style={[styles.name, isSelected && styles.selected]}>
      <TextAtom
        color={isSelected ? ColorPalette.red : ColorPalette.text}
        fontSize={15}
        fontWeight={isSelected ? 'bold' : 'normal'}
        text={categoryName}
      />
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  row: { flexGrow: 0 },
  content: { flexGrow: 1, justifyContent: 'space-between', paddingHorizontal: 10 },
  tab: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 10 },
  name: { paddingVertical: 4, borderBottomWidth: 1, borderBottomColor: 'transparent' },
  selected: { borderBottomColor: ColorPalette.red },
});
