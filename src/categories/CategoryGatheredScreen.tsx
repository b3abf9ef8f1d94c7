import type { FlashListRef } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { tabScrollRefs } from '../navigation/tabScrollRefs';
import { useAppNavigation } from '../navigation/useAppNavigation';
import type { LargeCategory } from '../net/endpoints/recommendations';
import { ItemStore } from '../stores/ItemStore';
import { CategoryRename } from '../text/CategoryRename';
import { ChoiceButton } from '../ui/buttons/ChoiceButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { BaseRecyclingList } from '../ui/lists/BaseRecyclingList';
import { ImageManager } from '../ui/pictures/ImageManager';
import { Divider } from '../ui/screens/Divider';
import { TextAtom } from '../ui/text/TextAtom';
import { CategoriesFallback } from './CategoriesFallback';
import { CategoryTab } from './CategoryTab';
import {
  findSectionIndexAt,
  sectionBottomSpace,
  sectionOffsets,
  sectionPadding,
  sectionTitleHeight,
  sortCategorySections,
} from './categorySections';
import { SearchButton } from './SearchButton';

const scrollAnimationMs = 1000;

function MediumCategoryView({ category }: { category: LargeCategory }) {
  const navigation = useAppNavigation();
  const { largeCategoryNames, mediumCategories } = category;
  const title = CategoryRename(largeCategoryNames.kr);
  return (
    <View>
      <Touchable
        onPress={() => navigation.navigate('MainALargeCategoryTabNavigator', { screen: title })}
        style={styles.title}
      >
        <TextAtom
          color={ColorPalette.text}
          fontSize={16}
          fontWeight="bold"
          text={`${title} 카테고리 전체보기`}
        />
        <ImageManager size={16} source="Next" />
      </Touchable>
      <View style={styles.cells}>
        <CategoryTab
          CategoryList={mediumCategories}
          LargeCategoryName={largeCategoryNames.en}
          isCategoryGatheredScreen
        />
      </View>
      <Divider backgroundColor="transparent" height={sectionBottomSpace} />
    </View>
  );
}

const setScrollRef = (list: FlashListRef<LargeCategory> | null) => {
  tabScrollRefs.category = list;
};

function CategorySections() {
  // Sorted only once, so that the sections don't move when the home screen sorts `ItemStore.categoryTree`.
  const [sections] = useState(() => sortCategorySections(ItemStore.categoryTree));
  const offsets = useMemo(() => sectionOffsets(sections), [sections]);
  const [activeTab, setActiveTab] = useState(0);
  /** While this timer runs, scrolling doesn't change the active tab. */
  const scrollTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const scrollToSection = (index: number) => {
    setActiveTab(index);
    tabScrollRefs.category?.scrollToOffset({ offset: offsets[index]!, animated: true });
    clearTimeout(scrollTimer.current);
    scrollTimer.current = setTimeout(() => {
      scrollTimer.current = undefined;
    }, scrollAnimationMs);
  };

  return (
    <View style={styles.columns}>
      <ScrollView
        accessibilityRole="tablist"
        showsVerticalScrollIndicator={false}
        style={styles.tabs}
      >
        {sections.map(({ _id, largeCategoryNames }, index) => (
          <ChoiceButton
            selectedStyle={styles.openTab}
            color="#777777"
            isSelected={index === activeTab}
            key={_id}
            onPress={() => scrollToSection(index)}
            role="tab"
            style={styles.tab}
            text={CategoryRename(largeCategoryNames.kr)}
          />
        ))}
      </ScrollView>
      <View style={styles.sections}>
        <BaseRecyclingList
          contentContainerStyle={{ paddingTop: sectionPadding }}
          data={sections}
          keyExtractor={({ _id }, index) => `${_id}_${index}`}
          ListFooterComponent={<View style={styles.footer} />}
          onScroll={({ nativeEvent }) => {
            if (!scrollTimer.current)
              setActiveTab(findSectionIndexAt(nativeEvent.contentOffset.y, offsets));
          }}
          ref={setScrollRef}
          renderItem={({ item }) => <MediumCategoryView category={item} />}
        />
      </View>
    </View>
  );
}

/** All large categories with their medium categories. */
export const CategoryGatheredScreen = observer(function CategoryGatheredScreen() {
  const navigation = useAppNavigation();
  return (
    <View style={styles.screen}>
      <SearchButton isCategoryGatheredScreen onPress={() => navigation.navigate('SearchScreen')} />
      <View style={styles.line} />
      {ItemStore.categoryTree.length ? <CategorySections /> : <CategoriesFallback />}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  line: { height: 1, backgroundColor: ColorPalette.gray20 },
  columns: { flex: 1, flexDirection: 'row' },
  tabs: { flexGrow: 0, width: 80, backgroundColor: ColorPalette.paper },
  tab: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ColorPalette.paper,
  },
  openTab: { backgroundColor: ColorPalette.white },
  sections: { flex: 1 },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    height: sectionTitleHeight,
    paddingHorizontal: 16,
  },
  cells: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 10 },
  footer: { height: 400 },
});
