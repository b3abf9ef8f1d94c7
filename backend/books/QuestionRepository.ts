import type { Product } from '../seeds/Product';
import { type Question, seededQuestions } from '../seeds/questions';
import type { Clock } from '../server/Clock';
import { newId } from '../server/newId';
import type { User } from '../server/User';
import type { Order } from './OrderRepository';

/** What a buyer asks the seller of an order. Other buyers do not see it. */
export interface OrderQuestion {
  _id: string;
  userId: string;
  orderId: string;
  orderStatus: string;
  text: string;
  photos: string[];
  createdAt: string;
  answer?: { text: string; createdAt: string };
}

/** What was asked on the product pages and about orders, the latest first. */
export class QuestionRepository {
  private aboutOrders: OrderQuestion[] = [];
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

  askAboutOrder(user: User, { _id: orderId, status }: Order, text: string) {
    const question: OrderQuestion = {
      _id: newId(),
      userId: user._id,
      orderId,
      orderStatus: status,
      text,
      photos: [],
      createdAt: this.clock.now().toISOString(),
    };
    this.aboutOrders = [question, ...this.aboutOrders];
    return question;
  }

  aboutOrdersOf = (user: User) => this.aboutOrders.filter(({ userId }) => userId === user._id);

  /** The one with this id; without an id, the latest of all. */
  aboutOrder = (_id?: string) =>
    this.aboutOrders.find((question) => _id === undefined || question._id === _id);

  /** Answers whether this user had asked it. */
  removeOf(user: User, _id: string) {
    const onPage = this.with(_id);
    if (onPage?.createdBy._id === user._id) {
      this.remove(onPage);
      return true;
    }
    const others = this.aboutOrders.filter(
      (question) => question._id !== _id || question.userId !== user._id,
    );
    const isMine = others.length < this.aboutOrders.length;
    this.aboutOrders = others;
    return isMine;
  }

  remove(question: Question) {
    for (const [product, all] of this.byProduct)
      this.byProduct.set(
        product,
        all.filter((each) => each !== question),
      );
  }
}
