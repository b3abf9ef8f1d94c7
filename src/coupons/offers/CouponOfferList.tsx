/*
 * Shows coupon offers in one recycling list: optional header rows, then a strip with its title,
 * then a row for each offer. `ItemStore` owns both sets of offers, and the paging hook only tells
 * the list whether there is more to load. When the store changes, the observers draw again. The
 * strip and the filter depend on each other: offers are left out of the list only while the strip
 * is really shown.
 */
import { observer } from 'mobx-react-lite';
import { type ReactElement, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TypedHorizontalItemListV3 } from '../../catalog/TypedHorizontalItemListV3';
import { useTypedHorizontalItemListV3 } from '../../catalog/useTypedHorizontalItemListV3';
import type { ItemCouponOffer } from '../../net/endpoints/deals';
import { ItemStore } from '../../stores/ItemStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { BaseRecyclingList } from '../../ui/lists/BaseRecyclingList';
import { ListStateView } from '../../ui/lists/ListStateView';
import { listStatePropsOf } from '../../ui/lists/PagedList';
import { useRestList } from '../../ui/lists/useRestList';
import { useRefetchWhenStale } from '../../ui/loading/useRefetchWhenStale';
import { Heading } from '../../ui/text/Heading';
import { CouponOfferSkeleton, DownloadableCouponComponent } from './DownloadableCouponComponent';
import { HighDiscountRateCouponItemComponent } from './HighDiscountRateCouponItemComponent';

const stripSource = 'highDiscountRateCoupon';
/**
 * With fewer offers, the strip is omitted and they stay in the list.
 */
const minStripTiles = 6;

/** The store keeps the offers, so that the next visit shows all loaded offers at once. */
function useOfferPages() {
  // True until the first load of this mount, which alone may reuse the stored offers. Later calls
  // have to fetch the next page.
  const isFirst = useRef(true);
  useRefetchWhenStale(ItemStore.refetchStaleCouponOffers);
  return useRestList({
    queryKey: ['couponOffers'],
    // The items come from the store, so `load` returns empty `items` and reports only its
    // progress.
    getStoredItems: () => ItemStore.itemCouponInfoList,
    load: async () => {
      const { length } = ItemStore.itemCouponInfoList;
      const hasStoredOffers = isFirst.current && length > 0;
      isFirst.current = false;
      if (hasStoredOffers) {
        // Isn't awaited: the stored offers appear at once, and new data replaces them when it
        // arrives. `next` is the length, which is above 0 here, so loading can go on.
        ItemStore.refetchStaleCouponOffers();
        return { items: [], next: length };
      }
      /** 1 if the page contained new offers, 0 after the last page, `undefined` after a failure. */
      let count: number | undefined = 1;
      // The number of stored offers is the offset of the next page: with 20 stored, it starts at
      // 20. If the store never calls back, `count` stays 1 and the list assumes there is more.
      await ItemStore.loadItemCouponInfoList(length, (newCount) => {
        count = newCount;
      });
      // Keeps failure and end apart: `undefined` stays `undefined`, 0 gives `next: 0`, and 12 new
      // offers give `next: 1`. A plain truthiness check would treat a failure as the last page.
      return count === undefined ? undefined : { items: [], next: count && 1 };
    },
  });
}

export const CouponSectionTitle = ({ text }: { text: string }) => (
  <View style={styles.title}>
    <View style={styles.stroke} />
    <Heading fontSize={20} text={text} />
  </View>
);

const Strip = observer(function Strip() {
  // The horizontal list expects a `node` that describes a product, so it gets the product's ID, or
  // the offer's ID if there is none. The whole offer travels along for the tile.
  const rows = ItemStore.highDiscountRateCouponItems.map((offer) => ({
    node: { _id: offer.itemId ?? offer._id, title: offer.itemTitle },
    offer,
  }));
  const listProps = useTypedHorizontalItemListV3({
    data: rows,
    context: { isFrom: stripSource, isViewable: true },
  });
  return (
    <View style={styles.strip}>
      <CouponSectionTitle text="선착순 할인 쿠폰!" />
      <TypedHorizontalItemListV3
        {...listProps}
        contentContainerStyle={styles.tiles}
        renderItem={({ item: { offer } }) => (
          <HighDiscountRateCouponItemComponent isFrom={stripSource} item={offer} key={offer._id} />
        )}
      />
    </View>
  );
});

type Row = ReactElement | ItemCouponOffer;

const offersHeadKey = 'offers';
/**
 * Offers have an `_id` and React elements don't, which is enough to tell the two kinds of rows
 * apart.
 */
const isOffer = (row: Row): row is ItemCouponOffer => '_id' in row;
/**
 * Header rows must not use the key `offers`, or they would be taken for the title row and lose
 * their gaps.
 */
const isOffersHead = (row: Row) => !isOffer(row) && row.key === offersHeadKey;

interface Props {
  isFrom: string;
  header?: ReactElement;
  /** Each element needs a `key`. */
  headerRows?: readonly ReactElement[];
  title: string;
  /** Whether the list omits offers that the horizontal strip already shows. */
  hidesStripOffers?: boolean;
  /**
   * `false` while the horizontal strip is loading. Meanwhile, the list shows no offers, because the strip would push
   * them down.
   */
  isStripLoaded?: boolean;
}

/** Sellers' limited coupons in a list, below a horizontal strip with the highest discounts. */
export const CouponOfferList = observer(function CouponOfferList({
  isFrom,
  header,
  headerRows = [],
  title,
  hidesStripOffers = false,
  isStripLoaded = true,
}: Props) {
  const pages = useOfferPages();
  const stripOffers = ItemStore.highDiscountRateCouponItems;
  const hasStrip = stripOffers.length >= minStripTiles;
  // Compares products, not offers, so another offer for a product in the strip is hidden too.
  // Without a strip nothing is hidden, since those offers would then be nowhere on the screen.
  const isShown = ({ itemId }: ItemCouponOffer) =>
    !(hidesStripOffers && hasStrip && stripOffers.some((tile) => tile.itemId === itemId));
  // While the strip loads, the footer is told that the list is loading, so the empty array leads
  // to placeholders and not to the text for no coupons.
  const offers = isStripLoaded ? ItemStore.itemCouponInfoList.filter(isShown) : [];
  const offersHead = (
    <View key={offersHeadKey}>
      {hasStrip && <Strip />}
      <CouponSectionTitle text={title} />
    </View>
  );
  // Three item types keep the recycler from reusing an offer's cell for the strip or for a header
  // row, whose contents are quite different.
  return (
    <BaseRecyclingList<Row>
      data={[...headerRows, offersHead, ...offers]}
      getItemType={(row) => (isOffer(row) ? 'offer' : isOffersHead(row) ? 'head' : 'above')}
      ItemSeparatorComponent={Gap}
      keyExtractor={(row) => (isOffer(row) ? row._id : row.key!)}
      ListFooterComponent={
        <ListStateView
          {...listStatePropsOf(pages)}
          count={offers.length}
          emptyText="지금은 받을 수 있는 쿠폰이 없어요."
          isLoading={!isStripLoaded || pages.state === 'loading'}
          placeholder={
            <View style={styles.placeholders}>
              {[0, 1, 2, 3, 4].map((index) => (
                <CouponOfferSkeleton key={index} />
              ))}
            </View>
          }
        />
      }
      ListHeaderComponent={header}
      onEndReached={pages.loadMore}
      onEndReachedThreshold={0.2}
      renderItem={({ item: row }) =>
        isOffer(row) ? (
          <DownloadableCouponComponent isFrom={isFrom} item={row} key={row._id} />
        ) : (
          row
        )
      }
    />
  );
});

/** No gap next to the title, which has its own margins. */
const Gap = ({ leadingItem, trailingItem }: { leadingItem: Row; trailingItem: Row }) =>
  [leadingItem, trailingItem].some(isOffersHead) ? null : <View style={styles.gap} />;

const styles = StyleSheet.create({
  title: { alignSelf: 'flex-start', marginVertical: 16, marginHorizontal: 16 },
  stroke: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: 8,
    backgroundColor: '#FFD9DB',
  },
  strip: { marginTop: 8, backgroundColor: ColorPalette.white },
  tiles: { paddingHorizontal: 16, paddingBottom: 8 },
  placeholders: { gap: 12 },
  gap: { height: 12 },
});
