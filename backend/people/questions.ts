/*
 * Lets clients page through a product's questions, ask one and delete their own. Expected failures
 * are returned as typed error results with a reason instead of being thrown, so clients tell
 * outcomes apart by __typename.
 */
import type { Database } from '../database/createDatabase';
import type { Product } from '../seeds/Product';
import type { Feature } from '../server/Feature';
import { type Paging, toConnection } from '../server/toConnection';

export const productQuestionFeature = (database: Database): Feature => ({
  fields: {
    Product: {
      questions: (product: Product, paging: Paging) =>
        toConnection(database.questions.forProduct(product), paging, 10, {
          getCursor: ({ position }) => position,
        }),
    },
  },
  mutations: {
    createProductQuestion: (
      { input }: { input: { productId: string; text: string } },
      { user },
    ) => {
      const createError = (reason: string) => ({
        __typename: 'CreateProductQuestionErrorResult',
        reason,
      });
      const product = database.products.findById(input.productId);
      // The user is checked first, so a guest gets UNAUTHORIZED even for an unknown product.
      if (!user || user.needsLogin) return createError('UNAUTHORIZED');
      if (!product) return createError('PRODUCT_NOT_FOUND');
      // Trimming serves only this check; the text is stored as it was sent.
      if (!input.text.trim()) return createError('INVALID_TEXT');
      const question = database.questions.add(product, user, input.text);
      // The cursor comes from the same position that the questions field uses for its cursors.
      return {
        __typename: 'CreateProductQuestionSuccessResult',
        edge: { cursor: String(question.position), node: question },
      };
    },
    deleteQuestion: ({ input }: { input: { questionId: string } }, { user }) => {
      const createError = (reason: string) => ({ __typename: 'DeleteQuestionErrorResult', reason });
      const question = database.questions.findById(input.questionId);
      if (!question) return createError('QUESTION_NOT_FOUND');
      // Without a user, the right side is undefined and the deletion is refused.
      if (question.createdBy._id !== user?._id) return createError('UNAUTHORIZED');
      database.questions.remove(question);
      return {
        __typename: 'DeleteQuestionSuccessResult',
        deletedQuestionId: `Question#${question._id}`,
        _deletedQuestionId: question._id,
      };
    },
  },
});
