import type { Database } from '../books/createDatabase';
import type { Product } from '../seeds/Product';
import type { Feature } from '../server/Backend';
import { type Paging, toConnection } from '../server/toConnection';

/** What buyers ask sellers on the product pages. */
export const questions = (books: Database): Feature => ({
  fields: {
    Product: {
      questions: (product: Product, paging: Paging) =>
        toConnection(books.questions.of(product), paging, 10, { placeOf: ({ place }) => place }),
    },
  },
  mutations: {
    createProductQuestion: (
      { input }: { input: { productId: string; text: string } },
      { user },
    ) => {
      const refuse = (reason: string) => ({
        __typename: 'CreateProductQuestionErrorResult',
        reason,
      });
      const product = books.products.with(input.productId);
      if (!user || user.needsLogin) return refuse('UNAUTHORIZED');
      if (!product) return refuse('PRODUCT_NOT_FOUND');
      if (!input.text.trim()) return refuse('INVALID_TEXT');
      const question = books.questions.add(product, user, input.text);
      return {
        __typename: 'CreateProductQuestionSuccessResult',
        edge: { cursor: String(question.place), node: question },
      };
    },
    deleteQuestion: ({ input }: { input: { questionId: string } }, { user }) => {
      const refuse = (reason: string) => ({ __typename: 'DeleteQuestionErrorResult', reason });
      const question = books.questions.with(input.questionId);
      if (!question) return refuse('QUESTION_NOT_FOUND');
      if (question.createdBy._id !== user?._id) return refuse('UNAUTHORIZED');
      books.questions.remove(question);
      return {
        __typename: 'DeleteQuestionSuccessResult',
        deletedQuestionId: `Question#${question._id}`,
        _deletedQuestionId: question._id,
      };
    },
  },
});
