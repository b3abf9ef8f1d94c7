import type { Database } from '../books/createDatabase';
import type { OrderQuestion } from '../books/QuestionRepository';
import { toOrderRecord } from '../orders/toOrderRecord';
import { savePhotos } from '../pictures/uploadedPhotos';
import type { Product } from '../seeds/Product';
import { picturesOf } from '../seeds/productList';
import type { Question } from '../seeds/questions';
import {
  type Call,
  type Feature,
  HttpError,
  requireNumber,
  requireStrings,
  requireUser,
} from '../server/Backend';

const pageSize = 20;

/** What somebody has asked sellers, about products and about orders. */
export function askedQuestions(books: Database): Feature {
  const { clock, orders, questions } = books;

  const aboutProduct = (product: Product, question: Question, { origin }: Call) => ({
    _id: question._id,
    itemId: product._id,
    itemTitle: product.title,
    itemImageUri: picturesOf(product, origin)[0],
    questionInfo: { text: question.questionText, createdAt: question.createdAt },
    answerInfo: question.answer && {
      text: question.answer.answerText,
      createdAt: question.answer.createdAt,
    },
  });
  const aboutOrder = ({ orderId, text, createdAt, ...question }: OrderQuestion, call: Call) => {
    const order = orders.with(orderId);
    const { itemInfo } = order ? toOrderRecord(books, order, call) : {};
    return {
      _id: question._id,
      type: 'order',
      itemId: itemInfo?.itemId,
      itemTitle: itemInfo?.itemTitle,
      itemImageUri: itemInfo?.itemImageUri,
      questionInfo: {
        text,
        createdAt,
        orderStatus: question.orderStatus,
        questionImageUris: question.photos,
      },
      answerInfo: question.answer,
    };
  };

  return {
    rest: {
      'GET /backend/users/questions': (call) => {
        const user = requireUser(call);
        const start = requireNumber(call.query.loadedQuestionNum ?? 0);
        const data = [
          ...questions.askedBy(user).map((each) => aboutProduct(each.product, each.question, call)),
          ...questions.aboutOrdersOf(user).map((question) => aboutOrder(question, call)),
        ]
          .sort((a, b) => b.questionInfo.createdAt.localeCompare(a.questionInfo.createdAt))
          .slice(start, start + pageSize);
        return { status: 200, data };
      },
      'DELETE /backend/users/questions': (call) => {
        const isMine = questions.removeOf(requireUser(call), call.body.questionId);
        return { status: isMine ? 200 : 404 };
      },
      'POST /backend/items/orderQuestions': (call) => {
        const user = requireUser(call);
        const { orderId, text } = requireStrings(call.body, ['orderId', 'text']);
        const order = orders.mine(user, orderId);
        if (!order || !text) throw new HttpError(400);
        return { status: 200, data: questions.askAboutOrder(user, order, text)._id };
      },
      /** Names the order alone: the photos belong to what was asked about it last. */
      'PUT /backend/orders/question-images': async (call) => {
        const { orderId, image } = call.body;
        const photos = await savePhotos(books, image, call.origin);
        const question = questions
          .aboutOrdersOf(requireUser(call))
          .find((each) => each.orderId === orderId);
        if (!question) throw new HttpError(404);
        question.photos.push(...photos);
        return {};
      },
    },
    acts: {
      /** The seller answers; without an id, whatever was asked last about an order. */
      'answer-question': ({ questionId, text }: { questionId?: string; text: string }) => {
        const createdAt = clock.now().toISOString();
        const asked = questionId ? questions.with(questionId) : undefined;
        if (asked) asked.answer = { answerText: text, createdAt };
        else {
          const question = questions.aboutOrder(questionId);
          if (!question) throw new HttpError(404);
          question.answer = { text, createdAt };
        }
      },
    },
  };
}
