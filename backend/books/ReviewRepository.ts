import type { Product } from '../seeds/Product';
import type { WrittenReview } from '../seeds/Review';
import type { Clock } from '../server/Clock';
import { newId } from '../server/newId';

/** What the buyers of this shop have written. Its products hold their own, the latest first. */
export class ReviewRepository {
  private reviews: WrittenReview[] = [];

  constructor(private readonly clock: Clock) {}

  /** Everybody's, the latest first. */
  all = () => this.reviews;

  with = (reviewId: unknown) => this.reviews.find(({ _id }) => _id === reviewId);

  ofOrder = (orderId: string) => this.reviews.find((review) => review.orderId === orderId);

  by = ({ _id }: { _id: string }) => this.reviews.filter(({ writer }) => writer._id === _id);

  add(
    product: Product,
    given: Omit<WrittenReview, '_id' | 'itemId' | 'createdAt' | 'likes'> & { createdAt?: string },
  ) {
    const createdAt = this.clock.now().toISOString();
    const review = { _id: newId(), itemId: product._id, createdAt, likes: 0, ...given };
    this.reviews = [review, ...this.reviews];
    product.writtenReviews = [review, ...product.writtenReviews];
    return review;
  }

  remove(product: Product, review: WrittenReview) {
    const isOther = (each: WrittenReview) => each !== review;
    this.reviews = this.reviews.filter(isOther);
    product.writtenReviews = product.writtenReviews.filter(isOther);
  }
}
