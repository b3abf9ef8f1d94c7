/*
 * Stores written reviews in two places, one list for all products and one on the product, and
 * updates both in add and remove. New reviews go to the front. The arrays are replaced, not
 * changed, so a list that getAll returned earlier keeps its content.
 */
import type { Product } from '../seeds/Product';
import type { WrittenReview } from '../seeds/Review';
import type { Clock } from '../server/Clock';
import { newId } from '../server/newId';

/** Reviews that users wrote in this backend. `product.writtenReviews` contains the same reviews, by product. */
export class ReviewRepository {
  private reviews: WrittenReview[] = [];

  constructor(private readonly clock: Clock) {}

  getAll = () => this.reviews;

  findById = (reviewId: unknown) => this.reviews.find(({ _id }) => _id === reviewId);

  findByOrder = (orderId: string) => this.reviews.find((review) => review.orderId === orderId);

  findByUser = ({ _id }: { _id: string }) =>
    this.reviews.filter(({ writer }) => writer._id === _id);

  add(
    product: Product,
    fields: Omit<WrittenReview, '_id' | 'itemId' | 'createdAt' | 'likes'> & { createdAt?: string },
  ) {
    const createdAt = this.clock.now().toISOString();
    // The fields come last, so a createdAt from the caller replaces the clock's time.
    const review = { _id: newId(), itemId: product._id, createdAt, likes: 0, ...fields };
    this.reviews = [review, ...this.reviews];
    product.writtenReviews = [review, ...product.writtenReviews];
    return review;
  }

  /**
   * The product must be the one that was reviewed, or its own list keeps the review.
   */
  remove(product: Product, review: WrittenReview) {
    const isOther = (each: WrittenReview) => each !== review;
    this.reviews = this.reviews.filter(isOther);
    product.writtenReviews = product.writtenReviews.filter(isOther);
  }
}
