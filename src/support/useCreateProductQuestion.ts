import { graphql } from 'react-relay';
import { useGuardedMutation } from '../net/useGuardedMutation';
import type { useCreateProductQuestionMutation } from './__generated__/useCreateProductQuestionMutation.graphql';

export const useCreateProductQuestion = () =>
  useGuardedMutation<useCreateProductQuestionMutation>(
    graphql`
      mutation useCreateProductQuestionMutation($input: CreateProductQuestionInput!) {
        createProductQuestion(input: $input) {
          __typename
          ... on CreateProductQuestionErrorResult {
            message
            reason
          }
          ... on CreateProductQuestionSuccessResult {
            edge {
              node {
                id
                ...ProductQuestionScreenQuestionItem_Question
              }
              cursor
            }
          }
        }
      }
    `,
    'useCreateProductQuestion',
    'CreateProductQuestionSuccessResult',
  );
