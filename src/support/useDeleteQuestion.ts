import { graphql } from 'react-relay';
import { useGuardedMutation } from '../net/useGuardedMutation';
import type { useDeleteQuestionMutation } from './__generated__/useDeleteQuestionMutation.graphql';

export const useDeleteQuestion = () =>
  useGuardedMutation<useDeleteQuestionMutation>(
    graphql`
      mutation useDeleteQuestionMutation($input: DeleteQuestionInput!) {
        deleteQuestion(input: $input) {
          __typename
          ... on DeleteQuestionErrorResult {
            message
            reason
          }
          ... on DeleteQuestionSuccessResult {
            deletedQuestionId
            _deletedQuestionId
          }
        }
      }
    `,
    'useDeleteQuestionMutation',
    'DeleteQuestionSuccessResult',
  );
