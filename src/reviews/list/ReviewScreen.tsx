/*
 * Picks one of two lists from the route params and shows it below a title with the number of
 * reviews. The catalog list pages with a cursor from the server and has no controls. The product
 * list pages by offset and can be sorted or filtered by stars; its options are part of the query
 * key, which ties the loaded pages to them. Both pass the result of `useRestList` to `ReviewList`,
 * with the average score in the header.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import { unwrap } from '../../net/unwrap';
import { withCommas } from '../../text/withCommas';
import { ChoiceButton } from '../../ui/buttons/ChoiceButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useRestList } from '../../ui/lists/useRestList';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { excludeBlockedReviews } from '../excludeBlockedReviews';
import { RenderRating } from '../RenderRating';
import { parseReviewStats } from './parseReviewStats';
import { ReviewList } from './ReviewList';
import { ReviewStarFilterSheet } from './ReviewStarFilterSheet';
import { toItemReview } from './toItemReview';
import { toOffsetPage } from './toOffsetPage';

/** Makes the tap areas higher, because one of the buttons is only 20 high. */
const sortHitSlop = { top: 12, bottom: 12 };
/**
 * These texts are the labels and also the values that the code compares, in `fetchReviews` and for
 * the divider style. The literal types let the compiler find a comparison that no longer fits.
 */
const sorts = ['추천순', '최신순', '사진후기'] as const;
type Sort = (typeof sorts)[number];

interface ListOptions {
  /** 0 shows all reviews. */
  score: number;
  sortType: Sort;
}

/**
 * `ProductReviews` compares this object by identity, so an equal copy does not count as the
 * default.
 */
const defaultOptions: ListOptions = { score: 0, sortType: '추천순' };

/**
 * Chooses the endpoint. A score is tested first and makes the sort order irrelevant, so the two
 * are not combined. 0 is falsy and falls through to the sort order.
 */
function fetchReviews(itemId: string, start: number, { score, sortType }: ListOptions) {
  if (score) return BackendApis.getStarSortedReviewsForItem(itemId, start, score);
  if (sortType === '추천순') return BackendApis.getReviewsForItem(itemId, start);
  // Only '최신순' and '사진후기' get this far.
  const type = sortType === '최신순' ? 'SORT_RECENT' : 'SORT_PHOTO';
  return BackendApis.getSortedReviewsForItem(itemId, start, type);
}

/** Shows the reviews of a product, of its catalog entry, or of a group of catalog entries. */
export function ReviewScreen() {
  const params = useRouteParams('ReviewScreen');
  const { count, rate } = parseReviewStats(params);
  // Either catalog id takes precedence over `itemId`. The `key` below remounts the list when the
  // product changes; otherwise the options and the initial reviews of the previous product would
  // stay in state.
  const List = params.skuCatalogId || params.skuCatalogGroupId ? CatalogReviews : ProductReviews;
  return (
    <View style={styles.screen}>
      <BasicHeader
        border
        title={count === undefined ? '구매후기' : `구매후기 ${withCommas(count)}건`}
      />
      <List key={params.itemId} rate={rate} />
    </View>
  );
}

interface ListProps {
  /** The average score. */
  rate?: number;
}

/**
 * Rounds the average up to one decimal: 4.01 becomes 40.1, then 41, then 4.1. A rate of 0 is
 * shown; only `undefined` hides the block.
 */
const Summary = ({ rate }: ListProps) =>
  rate === undefined ? null : (
    <View style={styles.summary}>
      <RenderRating rate={rate} size={26} />
      <BlackText fontSize={20} fontWeight="bold" text={Math.ceil(rate * 10) / 10} />
    </View>
  );

/**
 * Reads the ids from the route itself, because `ReviewScreen` passes only the rate.
 */
function CatalogReviews({ rate }: ListProps) {
  const { skuCatalogId, skuCatalogGroupId } = useRouteParams('ReviewScreen');
  const pages = useRestList({
    queryKey: ['reviews', 'catalogue', skuCatalogGroupId, skuCatalogId],
    gcTime: 0,
    load: async (nextCursor?: string) => {
      const params = { eachLimit: 10, nextCursor: nextCursor ?? '' };
      // A group id wins when both ids are present. The `!` holds because `ReviewScreen` renders
      // this list only if one of the ids is set.
      const response = await (skuCatalogGroupId
        ? BackendApis.getReviewsForSkuCatalogGroup({
            ...params,
            skuCatalogGroupIds: [skuCatalogGroupId],
          })
        : BackendApis.getReviewsForSkuCatalog({ ...params, skuCatalogIds: [skuCatalogId!] }));
      const reviews = response?.item_reviews as Parameters<typeof toItemReview>[0][] | undefined;
      const items = onlyRecords(reviews)?.map(toItemReview);
      // Without records the result is `undefined` and not a page with no items, so the two cases
      // stay distinct. A falsy cursor becomes `undefined`, which gives `next` a single form for a
      // missing cursor.
      return items && { items, next: response?.next_cursor || undefined };
    },
  });
  return (
    <ReviewList list={pages} enableReviewInteraction={false} header={<Summary rate={rate} />} />
  );
}

function ProductReviews({ rate }: ListProps) {
  const { itemId = '', reviews = [] } = useRouteParams('ReviewScreen');
  const [listOptions, setListOptions] = useState(defaultOptions);
  const [isFiltering, setIsFiltering] = useState(false);
  // The initializer runs once for each mount, so these reviews stay the same when the route params
  // change later. Blocked reviews are removed before the cut: of five reviews with one blocked,
  // three remain.
  const [initialReviews] = useState(() => excludeBlockedReviews(reviews).slice(0, 3));
  // The reviews from the route serve as initial items only while the options are still
  // `defaultOptions`. Under another sort order or a score they might not belong in the list.
  const pages = useRestList({
    queryKey: ['reviews', itemId, listOptions],
    gcTime: 0,
    // `start` is the offset of the page, 0 for the first one. `toOffsetPage` needs it together
    // with the data.
    load: async (start = 0) => {
      const { data } = await unwrap(fetchReviews(itemId, start, listOptions));
      return toOffsetPage(data, start);
    },
    initialItems: listOptions === defaultOptions ? initialReviews : undefined,
  });

  const { score, sortType } = listOptions;
  // A score above 0 turns the text and the border of the filter button red. The border has its own
  // neutral color otherwise.
  const color = score ? ColorPalette.red : ColorPalette.text;
  const header = (
    <View>
      <Summary rate={rate} />
      <View style={styles.choices}>
        {score ? (
          <View style={styles.sorts}>
            <BlackText fontSize={18} text={`${score}점 리뷰`} />
            <RenderRating rate={score} size={20} />
          </View>
        ) : (
          <View accessibilityRole="radiogroup" style={styles.sorts}>
            {sorts.map((sort) => (
              <ChoiceButton
                color={ColorPalette.ink}
                fontSize={16}
                hitSlop={sortHitSlop}
                isSelected={sort === sortType}
                key={sort}
                onPress={() => {
                  // Ignores a press on the current sort order. It would replace `defaultOptions`
                  // with an equal copy, and the initial reviews would no longer apply.
                  if (sort !== sortType) setListOptions({ score: 0, sortType: sort });
                }}
                role="radio"
                style={[styles.sort, sort === '사진후기' && styles.apart]}
                text={sort}
              />
            ))}
          </View>
        )}
        <Touchable
          accessibilityLabel={score ? `필터, ${score}점` : '필터'}
          hitSlop={6}
          onPress={() => setIsFiltering(true)}
          style={[styles.filter, { borderColor: score ? color : ColorPalette.line }]}
        >
          <TextAtom color={color} text="필터" />
          <ImageManager size={16} source={score ? 'FilterRed' : 'FilterBlack'} />
        </Touchable>
      </View>
    </View>
  );
  return (
    <>
      <ReviewList list={pages} header={header} />
      <ReviewStarFilterSheet
        onChange={(selectedScore) => {
          // 0 restores `defaultOptions` itself, so the sort order also returns to '추천순' and the
          // identity check holds again. Another score keeps `sortType`, although `fetchReviews`
          // does not use it then. The current score changes nothing.
          if (!selectedScore) setListOptions(defaultOptions);
          else if (selectedScore !== score)
            setListOptions({ ...listOptions, score: selectedScore });
        }}
        onClose={() => setIsFiltering(false)}
        score={score}
        visible={isFiltering}
      />
    </>
  );
}

/**
 * `apart` comes after `sort` in the style array, so its height of 20 replaces 44 and its left
 * border is a short divider instead of a line through the full row.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  summary: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    margin: 16,
    paddingVertical: 16,
    borderRadius: 8,
    backgroundColor: '#FAFAFA',
  },
  choices: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    marginBottom: 8,
    paddingHorizontal: 16,
  },
  sorts: { flexDirection: 'row', alignItems: 'center', gap: 15 },
  sort: { minHeight: 44, justifyContent: 'center' },
  apart: { minHeight: 20, paddingLeft: 15, borderLeftWidth: 1, borderColor: ColorPalette.line },
  filter: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 32,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 4,
  },
});
