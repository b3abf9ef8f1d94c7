import { BackendApis } from '../../net/BackendApis';
import type { UserQuestion } from '../../net/endpoints/support';
import { onlyRecords } from '../../net/onlyRecords';
import { addPage } from '../addPage';
import { forThisSession } from '../forThisSession';
import { createOwnWord } from '../ownWord';
import { userState } from './userState';

const ownQuestions = createOwnWord<UserQuestion[]>();

/** For a question that the user has just asked, or deleted. */
export function changeUserQuestions(questions: UserQuestion[]) {
  ownQuestions.note(userState.userQuestions, questions);
  userState.setUserQuestions(questions);
}

/** Loads a page of the questions that the user asked sellers. */
export async function loadUserQuestions(offset = 0) {
  let answer: Awaited<ReturnType<typeof BackendApis.getUserQuestions>>;
  await addPage(offset, {
    read: () => userState.userQuestions,
    write: userState.setUserQuestions,
    ask: async (start) => {
      const askedAt = performance.now();
      answer = await forThisSession(BackendApis.getUserQuestions(start));
      const page =
        answer?.status === 200 ? onlyRecords(answer.data, '_id', 'questionInfo') : undefined;
      return page && ownQuestions.heed(page, askedAt);
    },
  });
  return answer;
}
