import type { User } from '../server/User';

export type Vote = 'like' | 'dislike';

/** Helpful and unhelpful votes for reviews. */
export class ReviewVotes {
  private readonly byReview = new Map<string, Record<Vote, Set<string>>>();

  getVotes(reviewId: string) {
    const votes = this.byReview.get(reviewId) ?? { like: new Set(), dislike: new Set() };
    this.byReview.set(reviewId, votes);
    return votes;
  }

  /** Repeating a vote removes it. The opposite vote replaces it. */
  toggle(reviewId: string, vote: Vote, { _id }: User) {
    const votes = this.getVotes(reviewId);
    const hadVoted = votes[vote].delete(_id);
    votes[vote === 'like' ? 'dislike' : 'like'].delete(_id);
    if (!hadVoted) votes[vote].add(_id);
  }
}
