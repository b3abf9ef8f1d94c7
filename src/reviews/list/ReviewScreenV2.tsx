/*
 * Shows the reviews of a product with a rating chart, a sort sheet, filter chips and an option
 * sheet. The sort order, the chip and the options are combined into `query`, which is both the
 * request and part of the query key. Data also flows back from the response: its summary and the
 * filters it offers are copied into state while rendering. The summary follows each new response,
 * but the filters are taken once for each mount, so the controls stay the same while the list
 * under them changes.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import type { ReviewFilter, ReviewQuery } from '../../net/endpoints/reviews';
import { onlyRecords } from '../../net/onlyRecords';
import { unwrap } from '../../net/unwrap';
import { withCommas } from '../../text/withCommas';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useRestList } from '../../ui/lists/useRestList';
import { DropdownBottomSheet } from '../../ui/modals/DropdownBottomSheet';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BlackText } from '../../ui/text/BlackText';
import { ratingText } from '../../ui/text/ratingText';
import { TextAtom } from '../../ui/text/TextAtom';
import { excludeBlockedReviews } from '../excludeBlockedReviews';
import { RenderRating } from '../RenderRating';
import { OptionFilterSheet, type OptionLevel, type SelectedOptions } from './OptionFilterSheet';
import { parseReviewStats } from './parseReviewStats';
import { RenderRatingSummary } from './RenderRatingSummary';
import { ReviewList } from './ReviewList';
import { toOffsetPage } from './toOffsetPage';

/**
 * The first entry is the default. `isUnfiltered` compares it by identity, so `setSort` must
 * receive entries of this array and not copies. `value` goes into the query, `text` onto the
 * button.
 */
const sortTypeArray = [
  { text: '추천순', value: 'SORT_RECOMMEND' },
  { text: '최신순', value: 'SORT_RECENT' },
  { text: '별점 높은 순', value: 'SORT_HIGH_STAR' },
  { text: '별점 낮은 순', value: 'SORT_LOW_STAR' },
];

/** The filters that the first response offers. */
interface Filters {
  /**
   * The `type` identifies a chip, both as React key and in the check for the selected one, so it
   * must be unique.
   */
  chips: readonly ReviewFilter[];
  levels: readonly OptionLevel[];
  startLevel?: number;
}

/**
 * Translates the selected positions into the ids for the query.
 */
function optionIds(levels: readonly OptionLevel[], selectedOptions: SelectedOptions) {
  // A level without a selection reads index -1, which gives `undefined`. With `{ 0: 2 }`, level 0
  // gives the `_id` of its third value and level 1 gives `undefined`.
  const getOptionId = (level: number) => levels[level]?.data[selectedOptions[level] ?? -1]?._id;
  return { 0: getOptionId(0), 1: getOptionId(1) };
}

/** Like `ReviewScreen`, but with a chart of the ratings and with different filters. */
export function ReviewScreenV2() {
  // Remounts the screen when a link opens another product.
  return <ProductReviews key={useRouteParams('ReviewScreenV2').itemId} />;
}

function ProductReviews() {
  const params = useRouteParams('ReviewScreenV2');
  const { itemId = '', reviews = [] } = params;
  const stats = parseReviewStats(params);
  const [sort, setSort] = useState(sortTypeArray[0]!);
  // One chip at most is on. A press on it sets `undefined` again, and a press on another chip
  // replaces it.
  const [chip, setChip] = useState<ReviewFilter>();
  const [selectedOptions, setSelectedOptions] = useState<SelectedOptions>({});
  // Stays undefined until the first response; the chips and the option button are absent until
  // then.
  const [filters, setFilters] = useState<Filters>();
  // A single value for both sheets, so opening one replaces the other.
  const [openSheet, setOpenSheet] = useState<'sort' | 'options'>();
  // Fixed at mount, and cut to three only after the blocked reviews are gone.
  const [initialReviews] = useState(() => excludeBlockedReviews(reviews).slice(0, 3));

  const levels = filters?.levels ?? [];
  const selectedOptionCount = Object.keys(selectedOptions).length;
  // The reviews from the route fit only this state: the default sort order, no chip and no option.
  const isUnfiltered = sort === sortTypeArray[0] && !chip && !selectedOptionCount;
  // Built anew on each render. Until the filters arrive, `levels` is empty and both option ids are
  // `undefined`.
  const query: ReviewQuery = {
    sort: [sort.value],
    filter: [chip ?? null],
    optionfilter: optionIds(levels, selectedOptions),
  };
  const pages = useRestList({
    queryKey: ['reviews', itemId, query],
    gcTime: 0,
    load: async (start = 0) => {
      const response = await unwrap(BackendApis.getItemReviews(itemId, start, query));
      // Keeps the whole response beside the page, because the summary and the filters are not part
      // of `data`.
      return { ...toOffsetPage(response.data, start), head: response };
    },
    initialItems: isUnfiltered ? initialReviews : undefined,
  });
  const body = pages.head;
  // Keeps the previous summary until the next response arrives.
  const [summary, setSummary] = useState(body?.summary);
  // Setting state while rendering makes React render again at once. The comparison ends this as
  // soon as the state holds the new summary; without it the component would loop.
  if (body && body.summary !== summary) setSummary(body.summary);
  // Runs for the first response only. Later responses do not replace the levels, so the positions
  // in `selectedOptions` keep pointing to the same values.
  if (!filters && body) {
    const { optionFilter } = body;
    // The empty arrays matter: `filters` is set even when the response offers none, so this branch
    // does not run again.
    setFilters({
      chips: onlyRecords(body.summary?.filterTypeArray, 'type', 'kor') ?? [],
      levels: onlyRecords(optionFilter?.totalOptions, 'data') ?? [],
      startLevel: optionFilter?.selectedOptionIndex,
    });
    // Takes over the options that the server has preselected. If there are any, `query` changes,
    // and the query key with it.
    setSelectedOptions(optionFilter?.selectedOptionConfig ?? {});
  }

  /** Closes only this sheet, because the user may have opened another sheet during the closing animation. */
  const close = (sheet: typeof openSheet) =>
    setOpenSheet((open) => (open === sheet ? undefined : open));
  const optionTitle = selectedOptionCount ? `옵션별 필터 (${selectedOptionCount})` : '옵션별 필터';
  // Hides the header only for a product without reviews. If a chip or an option leads to an empty
  // result, the header must stay, because it holds the controls that undo the filter. The summary
  // must have arrived with exactly 0; a missing one does not count as empty.
  const isEmpty = !stats.count && !selectedOptionCount && !chip && summary?.numberOfReview === 0;
  // `??` keeps a 0 from the summary. The number from the route fills in until a summary is there.
  const count = summary?.numberOfReview ?? stats.count;
  const header = (
    <View style={styles.header}>
      <Summary rate={stats.rate} ratingObject={summary?.reviewDistribution} />
      <View style={styles.bar}>
        <BlackText
          fontSize={16}
          fontWeight="bold"
          text={count === undefined ? '후기' : `후기 ${withCommas(count)}`}
        />
        <Touchable onPress={() => setOpenSheet('sort')} style={styles.sort}>
          <BlackText text={sort.text} />
          <ImageManager size={14} source="LightWeightDown" />
        </Touchable>
      </View>
      {Boolean(levels.length || filters?.chips.length) && (
        <View style={styles.chips}>
          {levels.length > 0 && (
            <Chip
              isOn={selectedOptionCount > 0}
              onPress={() => setOpenSheet('options')}
              opensSheet
              text={optionTitle}
            >
              <ImageManager
                size={12}
                source={selectedOptionCount ? 'LightWeightDownRed' : 'LightWeightDown'}
              />
            </Chip>
          )}
          {filters?.chips.map((each) => (
            <Chip
              isOn={each.type === chip?.type}
              key={each.type}
              onPress={() => setChip(each.type === chip?.type ? undefined : each)}
              text={each.value ? `${each.kor} (${withCommas(each.value)})` : each.kor}
            >
              {each.starValue !== undefined && (
                <>
                  <ImageManager size={12} source="StarFull" />
                  <BlackText
                    fontSize={13}
                    text={`${each.starValue} (${withCommas(each.reviewCount ?? 0)})`}
                  />
                </>
              )}
            </Chip>
          ))}
        </View>
      )}
    </View>
  );
  // `OptionFilterSheet` mounts only once there are levels. It reads `startLevel` just at its first
  // render, so an earlier mount would miss the index from the response.
  return (
    <View style={styles.screen}>
      <BasicHeader border title="구매후기" />
      <ReviewList list={pages} header={isEmpty ? <View /> : header} />
      <DropdownBottomSheet
        data={sortTypeArray}
        selectData={setSort}
        selectedData={sort.value}
        setIsVisible={() => close('sort')}
        title="정렬"
        visible={openSheet === 'sort'}
      />
      {levels.length > 0 && (
        <OptionFilterSheet
          selectedOptions={selectedOptions}
          levels={levels}
          onChange={setSelectedOptions}
          onClose={() => close('options')}
          startLevel={filters?.startLevel}
          title={optionTitle}
          visible={openSheet === 'options'}
        />
      )}
    </View>
  );
}

interface SummaryProps {
  rate?: number;
  ratingObject?: Record<string, number>;
}

function Summary({ rate, ratingObject = {} }: SummaryProps) {
  // A distribution of zeros counts as no distribution: `{ 5: 0, 4: 0 }` draws no bars.
  const hasBars = Object.values(ratingObject).some((count) => count > 0);
  // A rate of 0 is still shown. Next to bars `ratingText` formats the average; without them it is
  // rounded up to one decimal, so 4.01 reads 4.1.
  if (rate === undefined && !hasBars) return null;
  return (
    <View style={styles.summary}>
      {rate !== undefined && (
        <View style={styles.average}>
          <BlackText
            fontSize={40}
            fontWeight="bold"
            text={hasBars ? ratingText(rate) : Math.ceil(rate * 10) / 10}
          />
          <RenderRating rate={rate} size={16} />
        </View>
      )}
      {hasBars && <RenderRatingSummary ratingObject={ratingObject} />}
    </View>
  );
}

interface ChipProps {
  text: string;
  isOn: boolean;
  /**
   * Makes the chip a button for screen readers. Otherwise it is a checkbox that also reports
   * `isOn` as its checked state.
   */
  opensSheet?: boolean;
  onPress: () => void;
  /**
   * Follows the text inside the chip, such as an arrow or a star with its count.
   */
  children?: ReactNode;
}

const Chip = ({ text, isOn, opensSheet = false, onPress, children }: ChipProps) => (
  <Touchable
    accessibilityRole={opensSheet ? 'button' : 'checkbox'}
    aria-checked={opensSheet ? undefined : isOn}
    hitSlop={6}
    onPress={onPress}
    style={[styles.chip, isOn && styles.on]}
  >
    <TextAtom color={isOn ? ColorPalette.red : ColorPalette.text} fontSize={13} text={text} />
    {children}
  </Touchable>
);

/**
 * Shared by `bar` and `chips`, so each of them is set off from the part above it.
 */
const line = { borderTopWidth: StyleSheet.hairlineWidth, borderColor: ColorPalette.line };

/**
 * `on` must come after `chip` in the style array, because it overrides the border and background
 * colors.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  header: { backgroundColor: ColorPalette.white },
  summary: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 20 },
  average: { flex: 1, alignItems: 'center', gap: 6 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    ...line,
  },
  sort: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 48 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 16, ...line },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 32,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: ColorPalette.gray10,
    backgroundColor: ColorPalette.gray10,
  },
  on: { borderColor: ColorPalette.red, backgroundColor: ColorPalette.white },
});
