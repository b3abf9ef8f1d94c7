/*
 * Composes one review card: the author's picture and name, the review's content, then the votes.
 * The same record object goes to the content and the votes. New votes are remembered under that
 * object, so a card mounted again with a copy would not find them.
 */
import { StyleSheet, View } from 'react-native';
import type { ItemReview } from '../net/records/ItemReview';
import { ColorPalette } from '../ui/ColorPalette';
import { ProfileImageWithName } from '../ui/pictures/ProfileImageWithName';
import { ReviewComponent } from './ReviewComponent';
import { ReviewEvaluationComponent } from './ReviewEvaluationComponent';

interface Props {
  review: ItemReview;
  /**
   * Only narrows the vote buttons, by taking 56 instead of 40 off the window width.
   */
  isFromSellerScreen?: boolean;
  /** Shows the two vote buttons. */
  enableReviewInteraction?: boolean;
}

/** A single review with its author, not a list. */
export const ReviewListComponent = ({
  review,
  isFromSellerScreen = false,
  enableReviewInteraction = true,
}: Props) => (
  <View style={styles.card}>
    <View style={styles.author}>
      <ProfileImageWithName
        characteristicItem={review.characteristicItem}
        isAnonymous={review.isAnonymous}
        small
        userImageUri={review.userImageUri || undefined}
        userName={review.userName}
      />
    </View>
    <ReviewComponent itemReviewInfo={review} />
    <ReviewEvaluationComponent
      enableReviewInteraction={enableReviewInteraction}
      itemReviewInfo={review}
      isNarrow={isFromSellerScreen}
    />
  </View>
);

/**
 * The side padding of 16 matters to the vote buttons: a card 400 wide, like its window, leaves
 * 368, so two buttons of 180 keep a gap of 8.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: 16, backgroundColor: ColorPalette.white },
  author: {
    minHeight: 40,
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.line,
  },
});
