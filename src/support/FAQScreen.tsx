import { useFocusEffect } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import { onlyRecords } from '../net/onlyRecords';
import { unwrapRecords } from '../net/unwrap';
import { ColorPalette } from '../ui/ColorPalette';
import { ListState } from '../ui/lists/ListState';
import { FaqAccordionItem } from './FaqAccordionItem';
import { FaqCategoryChips } from './FaqCategoryChips';
import { logFaqEvent } from './logFaqEvent';

const loadFaqs = async () =>
  (await unwrapRecords(BackendApis.getFAQs(), 'category')).map(({ category, faq_list }) => ({
    category,
    entries: onlyRecords(faq_list, 'question', 'answer') ?? [],
  }));

/** The questions that people ask most, a category at a time. */
export function FAQScreen() {
  const { data: faqs, isFetching, refetch } = useQuery({ queryKey: ['faqs'], queryFn: loadFaqs });
  const [place, setPlace] = useState(0);
  const [openEntry, setOpenEntry] = useState<number>();
  const { category, entries = [] } = faqs?.[place] ?? {};

  useFocusEffect(useCallback(() => logFaqEvent({ type: 'faq_pageview' }), []));
  useEffect(() => {
    const shown = faqs?.[place];
    if (shown) logFaqEvent({ type: 'faq_category_click', categoryId: shown.category });
  }, [faqs, place]);

  const choose = (chosen: number) => {
    setPlace(chosen);
    setOpenEntry(undefined);
  };
  const toggle = (chosen: number) => {
    if (chosen === openEntry) return setOpenEntry(undefined);
    setOpenEntry(chosen);
    logFaqEvent({
      type: 'faq_detail_click',
      categoryId: category,
      faqId: chosen,
      faqTitle: entries[chosen]?.question,
    });
  };
  return (
    <FlatList
      contentContainerStyle={styles.list}
      data={entries}
      extraData={openEntry}
      keyExtractor={({ question }) => question}
      ListFooterComponent={
        <ListState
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
            chosen={category ?? ''}
            names={faqs.map(({ category: name }) => name)}
            onChoose={(name) => choose(faqs.findIndex((each) => each.category === name))}
          />
        )
      }
      renderItem={({ item, index }) => (
        <FaqAccordionItem
          faq={{
            _id: item.question,
            title: item.question,
            // Whoever wrote the answers typed line breaks that nobody reads as such.
            contents: item.answer.replaceAll('\\n', ''),
          }}
          isOpen={index === openEntry}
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
