/*
 * Stores two kinds of questions: those about a product, and those that a user asks about an order.
 * Product questions start from a seeded list, which forProduct creates on the first request and
 * then keeps. The searches by user or id see only the lists that exist by then. Order questions
 * sit in one list for all users, newest first. removeForUser covers both kinds and checks the
 * owner, while remove takes out a given product question without such a check.
 */
import type { Product } from '../seeds/Product';
import { createSeededQuestions, type Question } from '../seeds/questions';
import type { Clock } from '../server/Clock';
import { newId } from '../server/newId';
import type { User } from '../server/User';
import type { Order } from './OrderRepository';

export interface OrderQuestion {
  _id: string;
  userId: string;
  orderId: string;
  /**
   * The status of the order when the user asked. Later changes of the order don't reach it.
   */
  orderStatus: string;
  text: string;
  photos: string[];
  createdAt: string;
  answer?: { text: string; createdAt: string };
}

export class QuestionRepository {
  private orderQuestions: OrderQuestion[] = [];
  private readonly byProduct = new Map<Product, Question[]>();
  private nextPosition = -1;

  constructor(private readonly clock: Clock) {}

  forProduct(product: Product) {
    const questions =
      this.byProduct.get(product) ?? createSeededQuestions(product, this.clock.now());
    // Keeps the seeded objects, so that later calls return the same ones. remove compares by
    // reference and relies on this.
    this.byProduct.set(product, questions);
    return questions;
  }

  findByUser = (user: User) =>
    [...this.byProduct].flatMap(([product, questions]) =>
      questions
        .filter(({ createdBy }) => createdBy._id === user._id)
        .map((question) => ({ product, question })),
    );

  findById = (_id: string) =>
    [...this.byProduct.values()].flat().find((question) => question._id === _id);

  add(product: Product, { _id, userName }: User, questionText: string) {
    const question: Question = {
      _id: newId(),
      questionText,
      createdBy: { _id, name: userName },
      createdAt: this.clock.now().toISOString(),
      position: this.nextPosition--,
    };
    // forProduct creates the seeded list if necessary, so the first new question doesn't take its
    // place.
    this.byProduct.set(product, [question, ...this.forProduct(product)]);
    return question;
  }

  addOrderQuestion(user: User, { _id: orderId, status }: Order, text: string) {
    const question: OrderQuestion = {
      _id: newId(),
      userId: user._id,
      orderId,
      orderStatus: status,
      text,
      photos: [],
      createdAt: this.clock.now().toISOString(),
    };
    this.orderQuestions = [question, ...this.orderQuestions];
    return question;
  }

  findOrderQuestions = (user: User) =>
    this.orderQuestions.filter(({ userId }) => userId === user._id);

  /** Returns the latest question if `_id` is missing. */
  findOrderQuestion = (_id?: string) =>
    this.orderQuestions.find((question) => _id === undefined || question._id === _id);

  /**
   * The id of another user's question matches in neither list, so nothing changes and the result
   * is false.
   */
  removeForUser(user: User, _id: string) {
    const productQuestion = this.findById(_id);
    if (productQuestion?.createdBy._id === user._id) {
      this.remove(productQuestion);
      return true;
    }
    const remaining = this.orderQuestions.filter(
      (question) => question._id !== _id || question.userId !== user._id,
    );
    const wasRemoved = remaining.length < this.orderQuestions.length;
    this.orderQuestions = remaining;
    return wasRemoved;
  }

  remove(question: Question) {
    for (const [product, all] of this.byProduct)
      this.byProduct.set(
        product,
        all.filter((each) => each !== question),
      );
  }
}
