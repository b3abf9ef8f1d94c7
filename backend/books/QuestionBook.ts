import type { Product } from '../seeds/Product';
import { type Question, seededQuestions } from '../seeds/questions';
import type { Clock } from '../server/Backend';
import { newId } from '../server/newId';
import type { User } from './Accounts';

/** What was asked on the product pages, the latest first. */
export class QuestionBook {
  private readonly byProduct = new Map<Product, Question[]>();
  private nextPlace = -1;

  constructor(private readonly clock: Clock) {}

  of(product: Product) {
    const known = this.byProduct.get(product) ?? seededQuestions(product, this.clock.now());
    this.byProduct.set(product, known);
    return known;
  }

  /** Those of one buyer, each with its product. */
  askedBy = (user: User) =>
    [...this.byProduct].flatMap(([product, asked]) =>
      asked
        .filter(({ createdBy }) => createdBy._id === user._id)
        .map((question) => ({ product, question })),
    );

  with = (_id: string) =>
    [...this.byProduct.values()].flat().find((question) => question._id === _id);

  add(product: Product, { _id, userName }: User, questionText: string) {
    const question: Question = {
      _id: newId(),
      questionText,
      createdBy: { _id, name: userName },
      createdAt: this.clock.now().toISOString(),
      place: this.nextPlace--,
    };
    this.byProduct.set(product, [question, ...this.of(product)]);
    return question;
  }

  remove(question: Question) {
    for (const [product, all] of this.byProduct)
      this.byProduct.set(
        product,
        all.filter((each) => each !== question),
      );
  }
}
