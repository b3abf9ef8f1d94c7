import { useFocusEffect } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import type { FaqCategory } from '../net/endpoints/support';
import { onlyRecords } from '../net/onlyRecords';
import { BlackText } from '../ui/BlackText';
import { ColorPalette } from '../ui/ColorPalette';
import { Heading } from '../ui/Heading';
import { ImageManager } from '../ui/ImageManager';
import { ListState } from '../ui/lists/ListState';
import { TextAtom } from '../ui/TextAtom';
import { Touchable } from '../ui/Touchable';
import { tellFaqLog } from './tellFaqLog';

async function loadFaqs(): Promise<FaqCategory[]> {
  const faqs = onlyRecords((await BackendApis.getFAQs())?.data, 'category', 'faq_list');
  if (!faqs) throw new Error('no FAQ');
  return faqs;
}

interface EntryProps {
  entry: FaqCategory['faq_list'][number];
  isOpen: boolean;
  onPress: () => void;
}

const Entry = ({ entry, isOpen, onPress }: EntryProps) => (
  <View style={styles.entry}>
    <Touchable aria-expanded={isOpen} onPress={onPress} style={styles.question}>
      <BlackText
        fontSize={15}
        lineHeight={21}
        numberOfLines={2}
        style={styles.questionText}
        text={entry.question}
      />
      <ImageManager size={16} source={isOpen ? 'ThinArrowUp' : 'ThinArrowDown'} />
    </Touchable>
    {isOpen && (
      <TextAtom
        color={ColorPalette.gray60}
        fontSize={13}
        lineHeight={20}
        style={styles.answer}
        // Whoever wrote the answers typed line breaks that nobody reads as such.
        text={entry.answer.replaceAll('\\n', '')}
      />
    )}
  </View>
);

/** The questions that people ask most, a category at a time. */
export function FAQScreen() {
  const { data: faqs, isFetching, refetch } = useQuery({ queryKey: ['faqs'], queryFn: loadFaqs });
  const [place, setPlace] = useState(0);
  const [openEntry, setOpenEntry] = useState<number>();
  const { category, faq_list: entries = [] } = faqs?.[place] ?? {};

  useFocusEffect(useCallback(() => tellFaqLog({ type: 'faq_pageview' }), []));
  useEffect(() => {
    const shown = faqs?.[place];
    if (shown) tellFaqLog({ type: 'faq_category_click', categoryId: shown.category });
  }, [faqs, place]);

  const choose = (chosen: number) => {
    setPlace(chosen);
    setOpenEntry(undefined);
  };
  const toggle = (chosen: number) => {
    if (chosen === openEntry) return setOpenEntry(undefined);
    setOpenEntry(chosen);
    tellFaqLog({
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
          <View>
            <View accessibilityRole="radiogroup" style={styles.categories}>
              {faqs.map(({ category: name }, index) => {
                const color = index === place ? ColorPalette.red : ColorPalette.gray60;
                return (
                  <Touchable
                    accessibilityRole="radio"
                    aria-checked={index === place}
                    key={name}
                    onPress={() => choose(index)}
                    style={[styles.category, index === place && styles.chosen]}
                  >
                    <TextAtom color={color} text={name} />
                  </Touchable>
                );
              })}
            </View>
            <Heading fontSize={20} style={styles.heading} text={category} />
          </View>
        )
      }
      renderItem={({ item, index }) => (
        <Entry entry={item} isOpen={index === openEntry} onPress={() => toggle(index)} />
      )}
      style={styles.screen}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  list: { paddingHorizontal: 16, paddingTop: 22 },
  categories: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  category: {
    flexBasis: '45%',
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: ColorPalette.line,
    borderRadius: 8,
    backgroundColor: ColorPalette.white,
  },
  chosen: { borderColor: ColorPalette.red },
  heading: { marginTop: 28, marginBottom: 8 },
  entry: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: ColorPalette.line },
  question: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56 },
  questionText: { flex: 1 },
  answer: { paddingBottom: 16 },
});
