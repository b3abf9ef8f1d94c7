/*
 * Shows questions grouped by category, with one answer open at a time, and logs how they are used.
 * The query delivers all categories together, so choosing a chip only changes an index into the
 * loaded data. The rows, the heading and the logged events all follow from that index and from the
 * index of the open entry.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import { onlyRecords } from '../net/onlyRecords';
import { unwrapRecords } from '../net/unwrap';
import { ColorPalette } from '../ui/ColorPalette';
import { ListStateView } from '../ui/lists/ListStateView';
import { FaqAccordionItem } from './FaqAccordionItem';
import { FaqCategoryChips } from './FaqCategoryChips';
import { logFaqEvent } from './logFaqEvent';

/**
 * A category without a usable list gets an empty `entries`, so the screen can read its length
 * without a check.
 */
const loadFaqs = async () =>
  (await unwrapRecords(BackendApis.getFAQs(), 'category')).map(({ category, faq_list }) => ({
    category,
    entries: onlyRecords(faq_list, 'question', 'answer') ?? [],
  }));

export function FAQScreen() {
  const { data: faqs, isFetching, refetch } = useQuery({ queryKey: ['faqs'], queryFn: loadFaqs });
  const [categoryIndex, setCategoryIndex] = useState(0);
  const [openEntryIndex, setOpenEntryIndex] = useState<number>();
  // Until the data arrive, `category` is undefined and `entries` is empty.
  const { category, entries = [] } = faqs?.[categoryIndex] ?? {};

  // Logs a view each time the screen gains focus. Without `useCallback`, the effect would also run
  // again after each render.
  useFocusEffect(useCallback(() => logFaqEvent({ type: 'faq_pageview' }), []));
  // Runs when the data arrive as well as when the index changes, so the first category is logged
  // without a tap. Nothing is logged before there are data.
  useEffect(() => {
    const selectedCategory = faqs?.[categoryIndex];
    if (selectedCategory)
      logFaqEvent({ type: 'faq_category_click', categoryId: selectedCategory.category });
  }, [faqs, categoryIndex]);

  // An entry index means something only within its category. Without the reset, opening entry 2
  // and changing the category would show entry 2 of the new category open.
  const selectCategory = (index: number) => {
    setCategoryIndex(index);
    setOpenEntryIndex(undefined);
  };
  const toggle = (index: number) => {
    // Closing returns early, so only opening an answer is logged.
    if (index === openEntryIndex) return setOpenEntryIndex(undefined);
    setOpenEntryIndex(index);
    logFaqEvent({
      type: 'faq_detail_click',
      categoryId: category,
      faqId: index,
      faqTitle: entries[index]?.question,
    });
  };
  // Loading and failure are reported only while there are no data, so a later refetch that fails
  // leaves the loaded questions on the screen. The entries carry no id here, so the question text
  // serves as the key and as `_id`, and must be unique within a category.
  return (
    <FlatList
      contentContainerStyle={styles.list}
      data={entries}
      extraData={openEntryIndex}
      keyExtractor={({ question }) => question}
      ListFooterComponent={
        <ListStateView
          count={entries.length}
          emptyText="해당 내용이 없습니다."
          hasFailed={!faqs && !isFetching}
          isLoading={!faqs && isFetching}
          onRetry={refetch}
        />
      }
      ListHeaderComponent={
        faqs && (
          <FaqCategoryChips
            selected={category ?? ''}
            names={faqs.map(({ category: name }) => name)}
            onSelect={(name) => selectCategory(faqs.findIndex((each) => each.category === name))}
          />
        )
      }
      renderItem={({ item, index }) => (
        <FaqAccordionItem
          faq={{
            _id: item.question,
            title: item.question,
            // Some answers contain the two characters `\n`.
            contents: item.answer.replaceAll('\\n', ''),
          }}
          isOpen={index === openEntryIndex}
          onToggle={() => toggle(index)}
        />
      )}
      style={styles.screen}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  list: { padding: 16 },
});
