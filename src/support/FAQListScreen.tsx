/*
 * Loads the whole list of questions once and narrows it on the device by category and search text,
 * without a request per keystroke. The category, the text and the open answers are separate pieces
 * of state. The visible rows are derived from the first two, and the footer reports loading,
 * failure or an empty result for them.
 */
import { useCallback, useMemo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import type { ShownFaq } from '../net/endpoints/support';
import { unwrapRecords } from '../net/unwrap';
import { ColorPalette } from '../ui/ColorPalette';
import { TextInput } from '../ui/inputs/TextInput';
import { ListStateView } from '../ui/lists/ListStateView';
import { listStatePropsOf } from '../ui/lists/PagedList';
import { useRestList } from '../ui/lists/useRestList';
import { FaqAccordionItem } from './FaqAccordionItem';
import { FaqCategoryChips } from './FaqCategoryChips';
import { allCategoriesLabel, filterItems, getFaqCategories } from './shownFaqs';

interface SearchProps {
  value: string;
  onChange: (text: string) => void;
}

const FaqSearchInput = ({ value, onChange }: SearchProps) => (
  <TextInput
    accessibilityLabel="자주 묻는 질문 검색"
    autoCapitalize="none"
    autoCorrect={false}
    defaultValue={value}
    onChangeText={onChange}
    placeholder="궁금하신 내용을 검색해보세요"
    returnKeyType="search"
    style={styles.search}
    submitBehavior="submit"
  />
);

/**
 * One shared array, so that the memoized values below keep their input while nothing has loaded. A
 * literal `[]` as the default would be a new dependency on each render.
 */
const noFaqs: readonly ShownFaq[] = [];

const loadShownFaqs = async () => ({
  items: await unwrapRecords(BackendApis.getAllShownFaqs(), '_id', 'title', 'contents'),
});

/** Frequently asked questions with a search field. */
export function FAQListScreen() {
  const faqs = useRestList({ queryKey: ['shownFaqs'], load: loadShownFaqs });
  const { items = noFaqs } = faqs;
  const [category, setCategory] = useState(allCategoriesLabel);
  const [query, setQuery] = useState('');
  // Open answers are kept by `_id`, not by position, so they stay open when the filter moves or
  // hides their rows. Several can be open at once.
  const [openFaqs, setOpenFaqs] = useState<Record<string, boolean>>({});

  const categories = useMemo(() => getFaqCategories(items), [items]);
  const visibleFaqs = useMemo(() => filterItems(items, category, query), [items, category, query]);
  // The update works from the previous state, so the callback needs no dependencies and keeps its
  // identity, which lets the memoized rows skip renders. A missing entry counts as closed: the
  // first tap turns `undefined` into `true`, the second into `false`.
  const toggle = useCallback(
    (_id: string) => setOpenFaqs((previous) => ({ ...previous, [_id]: !previous[_id] })),
    [],
  );
  // The header is passed as an element. An inline component function would be a new type on each
  // render, so the search field would remount and lose its focus while the user types.
  return (
    <FlatList
      contentContainerStyle={styles.list}
      data={visibleFaqs}
      extraData={openFaqs}
      keyboardShouldPersistTaps="handled"
      keyExtractor={({ _id }) => _id}
      ListFooterComponent={
        <ListStateView
          {...listStatePropsOf(faqs)}
          count={visibleFaqs.length}
          emptyText="해당 내용이 없습니다."
        />
      }
      ListHeaderComponent={
        <View style={styles.head}>
          <FaqSearchInput onChange={setQuery} value={query} />
          <FaqCategoryChips selected={category} names={categories} onSelect={setCategory} />
        </View>
      }
      renderItem={({ item }) => (
        <FaqAccordionItem faq={item} isOpen={Boolean(openFaqs[item._id])} onToggle={toggle} />
      )}
      style={styles.screen}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  list: { padding: 16 },
  head: { gap: 14 },
  search: {
    minHeight: 48,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 8,
    fontSize: 15,
    color: ColorPalette.text,
  },
});
