/*
 * Shows how many users found a review helpful, with a link to report or block it and two vote
 * buttons. A press stores the new vote and count outside the component, shows them at once, and
 * then sends the press to the backend. On mount a stored opinion comes first, and the record's own
 * lists and count are the fallback.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import type { ItemReview } from '../net/records/ItemReview';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';
import { ActivationButton } from './ActivationButton';
import { useReportOrBlockReviewHandler } from './useReportOrBlockReviewHandler';

/**
 * These labels are both the button texts and the vote values, which lets ActivationButton find the
 * active one by comparing strings.
 */
const helpful = '도움이 돼요';
const unhelpful = '도움 안돼요';
type Vote = typeof helpful | typeof unhelpful;

interface Props {
  itemReviewInfo: ItemReview;
  isNarrow?: boolean;
  enableReviewInteraction?: boolean;
}

function voteOf(userId: string, { dislikedUserIds, likedUserIds }: ItemReview): Vote | undefined {
  // A user in both lists counts as a dislike.
  if (dislikedUserIds?.includes(userId)) return unhelpful;
  return likedUserIds?.includes(userId) ? helpful : undefined;
}

/** Keeps the user's new votes, because a list row loses its state when it scrolls out of view. */
const localVotes = new WeakMap<ItemReview, { vote?: Vote; likes: number }>();

/** The vote is component state, so lists must use the review's id as the key. */
export const ReviewEvaluationComponent = observer(function ReviewEvaluationComponent({
  itemReviewInfo: review,
  isNarrow = false,
  enableReviewInteraction = true,
}: Props) {
  const { userId, isGuest } = UserStore;
  const [{ vote, likes }, setOpinion] = useState(
    () =>
      localVotes.get(review) ?? { vote: voteOf(userId, review), likes: review.likesNumber ?? 0 },
  );
  const { mutate: reportOrBlock } = useReportOrBlockReviewHandler();
  // Must stay below the hooks, since React needs the same hooks on each render.
  if (!review.text || isGuest || UserStore.isLeftUser) return null;

  const handlePress = (pressedVote: Vote) => {
    const next = pressedVote === vote ? undefined : pressedVote;
    // Only helpful votes change the count: from 7, a helpful vote gives 8, and removing it or
    // switching to unhelpful gives 7 again.
    const opinion = {
      vote: next,
      likes: likes + Number(next === helpful) - Number(vote === helpful),
    };
    // The key is the record object itself, so a newly loaded object for the same review starts
    // from its own fields.
    localVotes.set(review, opinion);
    setOpinion(opinion);
    // Sends the button pressed, not the resulting vote, so removing a like sends like once more.
    BackendApis.updateReviewLikesNum(review._id, pressedVote === helpful ? 'like' : 'dislike');
  };
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <View style={styles.count}>
          <BlackText fontSize={13} fontWeight="bold" text={likes} />
          <BlackText fontSize={13} text="명에게 도움이 되었어요" />
        </View>
        <Touchable hitSlop={14} onPress={() => reportOrBlock({ input: { reviewId: review._id } })}>
          <TextAtom color={ColorPalette.gray60} fontSize={12} text="신고/차단" />
        </Touchable>
      </View>
      {enableReviewInteraction && (
        <View style={styles.row}>
          {([helpful, unhelpful] as const).map((label) => (
            <ActivationButton
              key={label}
              activateColor="#FF5050"
              activated={vote}
              buttonCount={2}
              isNarrow={isNarrow}
              onPress={() => handlePress(label)}
              text={label}
            />
          ))}
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  block: { gap: 12, paddingBottom: 12 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  count: { flexDirection: 'row' },
});
