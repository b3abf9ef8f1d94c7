/*
 * Shows one review on the product page: its author, rating, chosen options, text and first
 * picture. The review and the seller arrive as two fragment refs, which this component reads and
 * hands on to smaller views as plain props. A press on the link beside the name starts the report
 * of this review here, while a press on the content is left to the parent.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { RemotePicture } from '../platform/RemotePicture';
import { useReportOrBlockReviewHandler } from '../reviews/useReportOrBlockReviewHandler';
import { withPrivacyText } from '../text/withPrivacyText';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { Avatar } from '../ui/pictures/Avatar';
import { avatarPropsOf } from '../ui/pictures/avatarPropsOf';
import { resize } from '../ui/pictures/resize';
import { BlackText } from '../ui/text/BlackText';
import { GrayText } from '../ui/text/GrayText';
import type { ProductDetailScreenReviewItem_ProductReview$key } from './__generated__/ProductDetailScreenReviewItem_ProductReview.graphql';
import type { ProductDetailScreenReviewItem_Seller$key } from './__generated__/ProductDetailScreenReviewItem_Seller.graphql';
import { ReviewItemRatingWithOptionInfo } from './ReviewItemRatingWithOptionInfo';

interface Props {
  reviewRef: ProductDetailScreenReviewItem_ProductReview$key;
  /**
   * The parent takes this ref from the product, so all reviews of a page get the same one. With
   * `null` the fragment gives no seller, and no name is passed on.
   */
  sellerRef: ProductDetailScreenReviewItem_Seller$key | null;
  /**
   * Hides the author's picture for a whole product, whatever the review's own `isAnonymous` says.
   */
  needsPrivacyProtection: boolean;
  /**
   * Runs for a press on the text or on the picture, as both lie in one touchable.
   */
  onPressContent: () => void;
}

export const ProductDetailScreenReviewItem = observer(function ProductDetailScreenReviewItem({
  reviewRef,
  sellerRef,
  needsPrivacyProtection,
  onPressContent,
}: Props) {
  // An actor is either a user or a mock actor, whose picture field has another name. The alias
  // `thumbnailUrl: imageUri` gives both the same shape, so the code below doesn't need to tell
  // them apart.
  const review = useFragment(
    graphql`
      fragment ProductDetailScreenReviewItem_ProductReview on ProductReview {
        _id
        isAnonymous
        ratingScore
        optionsText
        extraDetails {
          label
          value
        }
        body
        nthPurchase
        createdAt
        updatedAt
        imageUrls
        actor {
          ... on User {
            _id
            name
            thumbnailUrl
          }
          ... on ProductReviewMockActor {
            _id
            name
            thumbnailUrl: imageUri
          }
        }
      }
    `,
    reviewRef,
  );
  // Has to run even without a seller, because React needs the same hooks in the same order at each
  // render.
  const seller = useFragment(
    graphql`
      fragment ProductDetailScreenReviewItem_Seller on Seller {
        _id
        displayName
      }
    `,
    sellerRef,
  );
  const { mutate: reportOrBlock } = useReportOrBlockReviewHandler();
  const { actor, imageUrls } = review;
  // `isAnonymous` may be null, and only `true` hides the picture. The name doesn't depend on this
  // value: it is masked for every author, so `이보람` becomes `이보*`.
  const isHidden = needsPrivacyProtection || review.isAnonymous === true;
  // An edited review shows the date of its edit, and `createdAt` is used only when there is no
  // `updatedAt`. A missing score counts as 0, and a missing body becomes an empty text.
  return (
    <View style={styles.review}>
      <View style={styles.author}>
        <Avatar {...avatarPropsOf(actor?.thumbnailUrl, isHidden)} />
        <BlackText fontWeight="bold" style={styles.name} text={withPrivacyText(actor?.name)} />
        <Touchable hitSlop={14} onPress={() => reportOrBlock({ input: { reviewId: review._id } })}>
          <GrayText dark fontSize={12} text="신고/차단" />
        </Touchable>
      </View>
      <ReviewItemRatingWithOptionInfo
        extraDetails={review.extraDetails}
        nthPurchase={review.nthPurchase}
        optionsText={review.optionsText}
        ratingScore={review.ratingScore ?? 0}
        sellerDisplayName={seller?.displayName}
        updatedAt={review.updatedAt ?? review.createdAt}
      />
      <Touchable activeOpacity={0.8} onPress={onPressContent} style={styles.content}>
        {imageUrls?.[0] && (
          <RemotePicture uri={resize(imageUrls[0], 92, 92)} style={styles.photo} />
        )}
        <BlackText lineHeight={20} numberOfLines={3} style={styles.text} text={review.body ?? ''} />
      </Touchable>
    </View>
  );
});

/**
 * The photo's fixed size and background hold its place until the picture has loaded. `flex: 1` on
 * the name pushes the report link to the right edge.
 */
const styles = StyleSheet.create({
  review: { gap: 8, paddingHorizontal: 16, paddingVertical: 14 },
  author: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  content: { flexDirection: 'row', gap: 10 },
  photo: { width: 52, height: 52, borderRadius: 8, backgroundColor: ColorPalette.ground },
  text: { flex: 1 },
});
