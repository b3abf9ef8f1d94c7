import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MediumCategory } from '../net/endpoints/recommendations';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { ImageManager } from '../ui/pictures/ImageManager';
import { TextAtom } from '../ui/text/TextAtom';
import { CategoryTab } from './CategoryTab';
import { sortMediumCategoriesByWeight } from './sortMediumCategoriesByWeight';

interface Props {
  largeCategoryId: number;
  mediumCategories: MediumCategory[];
  categoryName?: string;
}

const collapsedCount = 4;

export function MediumCategoryList({ largeCategoryId, mediumCategories, categoryName }: Props) {
  const { width } = useZumivoWindowDimensions();
  const [expanded, setExpanded] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the categories must not move when they are reloaded
  const ordered = useMemo(
    () =>
      sortMediumCategoriesByWeight(
        mediumCategories,
        UserStore.userInfo.weightsPerMediumCategories?.[largeCategoryId],
      ),
    [largeCategoryId, mediumCategories.length > 0],
  );

  if (!ordered.length) return null;
  if (expanded) return <CategoryTab CategoryList={ordered} LargeCategoryName={categoryName} />;
  return (
    <View style={styles.row}>
      <CategoryTab
        CategoryList={ordered.slice(0, collapsedCount)}
        LargeCategoryName={categoryName}
        isHorizontal
      />
      {ordered.length > collapsedCount && (
        <Touchable onPress={() => setExpanded(true)} style={[styles.more, { width: width / 5 }]}>
          <ImageManager size={56} source="ExtendGray" />
          <TextAtom color={ColorPalette.gray60} fontSize={12} text="더 보기" />
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  more: { alignItems: 'center', gap: 6, paddingTop: 10 },
});
