/*
 * Shows a seller's reviews below a header with the seller's picture, counts and rating. From the
 * route, only the seller's id is used: a loader turns it into a full seller and hands that to its
 * render function. The review list then fetches its pages by cursor, while the header derives its
 * numbers from the same seller object.
 */
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '../navigation/useRouteParams';
import { BackendApis } from '../net/BackendApis';
import type { SellerBasicInfo } from '../net/endpoints/sellers';
import { unwrapRecords } from '../net/unwrap';
import { ReviewList } from '../reviews/list/ReviewList';
import { RenderRating } from '../reviews/RenderRating';
import { withCommas } from '../text/withCommas';
import { ColorPalette } from '../ui/ColorPalette';
import { useRestList } from '../ui/lists/useRestList';
import { Avatar } from '../ui/pictures/Avatar';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { BlackText } from '../ui/text/BlackText';
import { GetRatingCount } from '../ui/text/GetRatingCount';
import { TextAtom } from '../ui/text/TextAtom';
import { SellerLoader } from './SellerLoader';

export function SellerReviewsScreen() {
  const { sellerInfo } = useRouteParams('SellerReviewsScreen');
  // Without a seller in the route parameters, the loader gets '' as the id.
  return (
    <SellerLoader sellerId={sellerInfo?._id ?? ''}>
      {(seller) => <SellerReviews seller={seller} />}
    </SellerLoader>
  );
}

function SellerReviews({ seller }: { seller: SellerBasicInfo }) {
  // The seller's id is part of the key, so each seller has a separate list. With a `gcTime` of 0,
  // the pages are dropped once no component uses them, and a later visit loads them again.
  const pages = useRestList({
    queryKey: ['reviews', 'seller', seller._id],
    gcTime: 0,
    load: async (createdAt?: string) => {
      const items = await unwrapRecords(BackendApis.getSellerReviews(seller._id, createdAt), '_id');
      // The last review's `createdAt` is the cursor for the following page. An empty page has no
      // last review, so `next` is `undefined`.
      return { items, next: items.at(-1)?.createdAt };
    },
  });
  return (
    <View style={styles.screen}>
      <BasicHeader title={seller.sellerDisplayName} />
      <ReviewList
        list={pages}
        emptyText="현재 판매자 상품 구매후기가 없습니다."
        header={<Header seller={seller} />}
        isFromSellerScreen
      />
    </View>
  );
}

function Header({ seller }: { seller: SellerBasicInfo }) {
  const { sellerDisplayName, sellerImageUri, sellerItemStats, followersNum = 0 } = seller;
  // These defaults cover a seller without stats as well as stats that lack single fields.
  const { items = [], totalOrderQuantity = 0, totalRatingCount = 0 } = sellerItemStats ?? {};
  // Sold-out products don't count: three items, one of them with `soldOut`, give 2. A negative
  // number of followers is shown as 0.
  const counts = [
    ['상품', items.filter(({ soldOut }) => !soldOut).length],
    ['주문량', withCommas(totalOrderQuantity)],
    ['팔로워', Math.max(0, followersNum)],
  ] as const;
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <Avatar
          borderRadius={4}
          size={80}
          source={resize(sellerImageUri || pictureUrls.emptyProfile, 240)}
        />
        {counts.map(([label, number]) => (
          <View key={label} style={styles.count}>
            <BlackText fontSize={20} fontWeight="bold" text={number} />
            <TextAtom color={ColorPalette.gray60} fontSize={12} text={label} />
          </View>
        ))}
      </View>
      <View style={styles.row}>
        <BlackText
          fontSize={18}
          fontWeight="bold"
          numberOfLines={1}
          style={styles.name}
          text={sellerDisplayName}
        />
        <RenderRating rate={GetRatingCount(sellerItemStats).getRating} size={22} />
        <TextAtom color={ColorPalette.gray60} text={`(${withCommas(totalRatingCount)})`} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  header: { gap: 12, padding: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  count: { flexGrow: 1, alignItems: 'center', gap: 4 },
  name: { flexShrink: 1, maxWidth: '50%' },
});
