import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import type { MediumCategory } from '../net/endpoints/recommendations';
import { RemotePicture } from '../platform/RemotePicture';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { resize } from '../ui/pictures/resize';
import { TextAtom } from '../ui/text/TextAtom';
import { rowHeight } from './categorySections';

/** Average width of a character in a category name. */
const letterWidth = 10;

interface CellProps {
  category: MediumCategory;
  largeCategoryName?: string;
  width: number;
}

function CategoryComponent({ category, largeCategoryName, width }: CellProps) {
  const navigation = useAppNavigation();
  const { _id, mediumCategoryNames, mediumCategoryImageUri, smallCategories } = category;
  const open = () =>
    navigation.navigate('MediumCategoryTabNavigator', {
      mediumCategoryId: _id,
      mediumCategoryName: mediumCategoryNames.kr,
      smallCategories,
      largeCategoryName,
    });
  const name = mediumCategoryNames.kr;
  const isTooLong = name.length * letterWidth > width;
  return (
    <Touchable activeOpacity={0.8} onPress={open} style={[styles.cell, { width }]}>
      <RemotePicture style={styles.picture} uri={resize(mediumCategoryImageUri, 144)} />
      <TextAtom
        color={ColorPalette.text}
        fontSize={12}
        numberOfLines={2}
        style={styles.name}
        // Breaks at the slash, so that the second line doesn't consist of a single syllable.
        text={isTooLong ? name.replace('/', '/\n') : name}
      />
    </Touchable>
  );
}

interface Props {
  CategoryList: MediumCategory[];
  LargeCategoryName?: string;
  /** Renders only the cells, so that the parent component can arrange them in rows of three. */
  isCategoryGatheredScreen?: boolean;
  isHorizontal?: boolean;
}

/** Medium categories with their images. Not a tab, despite the name. */
export function CategoryTab({
  CategoryList,
  LargeCategoryName,
  isCategoryGatheredScreen = false,
  isHorizontal = false,
}: Props) {
  const { width } = useZumivoWindowDimensions();
  const cells = (style?: ViewStyle, cellWidth = width / 5 - 10) =>
    CategoryList.map((category) => (
      <View key={category._id} style={style}>
        <CategoryComponent
          category={category}
          largeCategoryName={LargeCategoryName}
          width={cellWidth}
        />
      </View>
    ));

  if (isCategoryGatheredScreen) {
    return cells({ height: rowHeight }, (width - 100) / 3);
  }
  if (isHorizontal) {
    return (
      <ScrollView
        contentContainerStyle={{ gap: width / 30 - 5, paddingLeft: width / 30 - 3 }}
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
      >
        {cells()}
      </ScrollView>
    );
  }
  return <View style={styles.grid}>{cells({ width: width / 5, alignItems: 'center' })}</View>;
}

const styles = StyleSheet.create({
  cell: { minHeight: 84, alignItems: 'center', gap: 6 },
  picture: { width: 56, height: 56 },
  name: { letterSpacing: -0.5, textAlign: 'center' },
  strip: { paddingVertical: 10 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16, paddingVertical: 10 },
});
