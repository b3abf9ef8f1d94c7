/*
 * Shows the review summary of a product: the count and score, a strip of photos and the first few
 * reviews. One fragment brings up to ten recommended reviews. Those the user has blocked are
 * dropped first, and both the strip and the list are drawn from what remains; if nothing remains,
 * the section disappears. The link in the title, the content of each review and the button at the
 * end all call `onPressShowMoreReviews`.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { PhotoStrip } from '../reviews/PhotoStrip';
import { RenderRating } from '../reviews/RenderRating';
import { UserStore } from '../stores/UserStore';
import { withCommas } from '../text/withCommas';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { ProductDetailScreenSectionTitle } from '../ui/screens/ProductDetailScreenSectionTitle';
import { BlackText } from '../ui/text/BlackText';
import { GrayText } from '../ui/text/GrayText';
import { RedText } from '../ui/text/RedText';
import { UnloadableView } from '../ui/visibility/UnloadWhenBuried';
import { useValueWhileFocused } from '../ui/visibility/useValueWhileFocused';
import type { ProductDetailScreenReviewSection_Product$key } from './__generated__/ProductDetailScreenReviewSection_Product.graphql';
import { ProductDetailScreenReviewItem } from './ProductDetailScreenReviewItem';

/**
 * Applied after the blocked reviews are removed, so blocking one of the first three moves the
 * fourth up. The other loaded reviews serve as this reserve and as a source of photos for the
 * strip.
 */
const shownReviews = 3;

interface Props {
  productRef: ProductDetailScreenReviewSection_Product$key;
  needsPrivacyProtection: boolean;
  onPressShowMoreReviews: () => void;
}

export const ProductDetailScreenReviewSection = observer(function ProductDetailScreenReviewSection({
  productRef,
  needsPrivacyProtection,
  onPressShowMoreReviews,
}: Props) {
  const blockedReviewIds = useValueWhileFocused(() => UserStore.userInfo.blockedReviewIds);
  // `_id` and `imageUrls` are selected here although the item's fragment has them too. Relay masks
  // the fields of a spread fragment, so without these lines this component couldn't filter the
  // reviews or collect their photos.
  const product = useFragment(
    graphql`
      fragment ProductDetailScreenReviewSection_Product on Product {
        totalRatingCount
        displayRatingScore
        skuCatalogMeta {
          review {
            avgOfReviewScore
            totalRatingCount
          }
        }
        seller {
          ...ProductDetailScreenReviewItem_Seller
        }
        reviews(first: 10, input: { sort: RECOMMEND }) {
          edges {
            node {
              _id
              imageUrls
              ...ProductDetailScreenReviewItem_ProductReview
            }
            cursor
          }
        }
      }
    `,
    productRef,
  );
  // Returning an empty array drops an edge, and the kept ones have a `node` that TypeScript knows
  // is not null. A missing list of blocked ids blocks nothing. Of ten edges, with one lacking a
  // node and two blocked, seven remain.
  const reviews = (product.reviews?.edges ?? []).flatMap(({ node, cursor }) =>
    node && !blockedReviewIds?.includes(node._id) ? { node, cursor } : [],
  );
  // Must stay below the hooks, so that their order doesn't change when a block empties the list.
  // The test looks at the remaining reviews and not at the total: a product with three reviews,
  // all of them blocked, shows no section.
  if (!reviews.length) return null;

  const catalogReview = product.skuCatalogMeta?.review;
  // The catalog's count wins over the product's own, and `??` keeps it even if it is 0. This is a
  // total from the server, so neither the limit of ten nor a blocked review changes it.
  const count = withCommas(catalogReview?.totalRatingCount ?? product.totalRatingCount ?? 0);
  // The catalog's average is cut to one decimal, for example 4.68 to `4.7`. Without it the
  // product's own score appears as it comes, and without either the text is empty.
  const score = catalogReview?.avgOfReviewScore?.toFixed(1) ?? product.displayRatingScore ?? '';
  // The strip takes at most one photo from each review, so ten reviews give no more than ten
  // photos, and reviews without pictures add none.
  return (
    <View>
      <ProductDetailScreenSectionTitle
        appendRight={
          <Touchable hitSlop={12} onPress={onPressShowMoreReviews} style={styles.all}>
            <GrayText dark fontSize={16} text="전체보기" />
            <ImageManager size={18} source="Next" />
          </Touchable>
        }
        title={`구매후기 ${count}건`}
      />
      <UnloadableView style={styles.score}>
        <RenderRating rate={product.displayRatingScore ?? 0} size={26} />
        <BlackText fontSize={20} fontWeight="bold" text={score} />
      </UnloadableView>
      <PhotoStrip
        inset={16}
        photos={reviews.flatMap(({ node }) => node.imageUrls?.slice(0, 1) ?? [])}
        size={96}
      />
      <UnloadableView style={styles.reviews}>
        {reviews.slice(0, shownReviews).map(({ node, cursor }) => (
          <View key={cursor} style={styles.review}>
            <ProductDetailScreenReviewItem
              needsPrivacyProtection={needsPrivacyProtection}
              onPressContent={onPressShowMoreReviews}
              reviewRef={node}
              sellerRef={product.seller ?? null}
            />
          </View>
        ))}
        <Touchable onPress={onPressShowMoreReviews} style={styles.more}>
          <RedText fontSize={16} text={`${count}개 구매후기 전체보기`} />
          <ImageManager size={16} source="NextRed" />
        </Touchable>
      </UnloadableView>
    </View>
  );
});

/**
 * The line lies on top of each review, so it also separates the first review from the photos
 * above.
 */
const styles = StyleSheet.create({
  all: { flexDirection: 'row', alignItems: 'center' },
  score: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    marginHorizontal: 16,
    marginBottom: 16,
    paddingVertical: 14,
    borderRadius: 12,
    backgroundColor: ColorPalette.paper,
  },
  reviews: { marginTop: 16 },
  review: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: ColorPalette.line },
  more: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginHorizontal: 16,
    marginTop: 4,
    marginBottom: 20,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: ColorPalette.red,
    backgroundColor: ColorPalette.white,
  },
});
