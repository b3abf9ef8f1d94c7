/*
 * Stores who likes or dislikes each review, and toggle keeps a user in at most one of the two
 * sets.
 */
import type { User } from '../server/User';

export type Vote = 'like' | 'dislike';

export class ReviewVotes {
  private readonly byReview = new Map<string, Record<Vote, Set<string>>>();

  getVotes(reviewId: string) {
    const votes = this.byReview.get(reviewId) ?? { like: new Set(), dislike: new Set() };
    this.byReview.set(reviewId, votes);
    return votes;
  }

  toggle(reviewId: string, vote: Vote, { _id }: User) {
    const votes = this.getVotes(reviewId);
    // delete returns whether the user was in the set, so the same vote twice withdraws it.
    const hadVoted = votes[vote].delete(_id);
    votes[vote === 'like' ? 'dislike' : 'like'].delete(_id);
    if (!hadVoted) votes[vote].add(_id);
  }
}
