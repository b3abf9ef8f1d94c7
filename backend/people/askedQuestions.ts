import type { Database } from '../database/createDatabase';
import type { OrderQuestion } from '../database/QuestionRepository';
import { toOrderRecord } from '../orders/toOrderRecord';
import { savePhotos } from '../pictures/uploadedPhotos';
import type { Product } from '../seeds/Product';
import { pictureUrlsOf } from '../seeds/productList';
import type { Question } from '../seeds/questions';
import {
  type ApiRequest,
  type Feature,
  HttpError,
  requireNumber,
  requireStrings,
  requireUser,
} from '../server/Feature';

const pageSize = 20;

export function askedQuestionFeature(database: Database): Feature {
  const { clock, orders, questions } = database;

  const toProductQuestion = (product: Product, question: Question, { origin }: ApiRequest) => ({
    _id: question._id,
    itemId: product._id,
    itemTitle: product.title,
    itemImageUri: pictureUrlsOf(product, origin)[0],
    questionInfo: { text: question.questionText, createdAt: question.createdAt },
    answerInfo: question.answer && {
      text: question.answer.answerText,
      createdAt: question.answer.createdAt,
    },
  });
  const toOrderQuestion = (
    { orderId, text, createdAt, ...question }: OrderQuestion,
    request: ApiRequest,
  ) => {
    const order = orders.findById(orderId);
    const { itemInfo } = order ? toOrderRecord(database, order, request) : {};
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
      'GET /backend/users/questions': (request) => {
        const user = requireUser(request);
        const start = requireNumber(request.query.loadedQuestionNum ?? 0);
        const data = [
          ...questions
            .findByUser(user)
            .map((each) => toProductQuestion(each.product, each.question, request)),
          ...questions
            .findOrderQuestions(user)
            .map((question) => toOrderQuestion(question, request)),
        ]
          .sort((a, b) => b.questionInfo.createdAt.localeCompare(a.questionInfo.createdAt))
          .slice(start, start + pageSize);
        return { status: 200, data };
      },
      'DELETE /backend/users/questions': (request) => {
        const wasRemoved = questions.removeForUser(requireUser(request), request.body.questionId);
        return { status: wasRemoved ? 200 : 404 };
      },
      'POST /backend/items/orderQuestions': (request) => {
        const user = requireUser(request);
        const { orderId, text } = requireStrings(request.body, ['orderId', 'text']);
        const order = orders.findForUser(user, orderId);
        if (!order || !text) throw new HttpError(400);
        return { status: 200, data: questions.addOrderQuestion(user, order, text)._id };
      },
      /** Adds photos to the latest question about the order. The request contains no question id. */
      'PUT /backend/orders/question-images': async (request) => {
        const { orderId, image } = request.body;
        const photos = await savePhotos(database, image, request.origin);
        const question = questions
          .findOrderQuestions(requireUser(request))
          .find((each) => each.orderId === orderId);
        if (!question) throw new HttpError(404);
        question.photos.push(...photos);
        return {};
      },
    },
    simulations: {
      /** Without `questionId`, answers the latest question about an order. */
      'answer-question': ({ questionId, text }: { questionId?: string; text: string }) => {
        const createdAt = clock.now().toISOString();
        const productQuestion = questionId ? questions.findById(questionId) : undefined;
        if (productQuestion) productQuestion.answer = { answerText: text, createdAt };
        else {
          const question = questions.findOrderQuestion(questionId);
          if (!question) throw new HttpError(404);
          question.answer = { text, createdAt };
        }
      },
    },
  };
}
