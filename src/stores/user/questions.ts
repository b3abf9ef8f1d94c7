import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import { addPage } from '../addPage';
import { forThisSession } from '../forThisSession';
import { userState } from './userState';

/** Loads a page of the questions that the user asked sellers. */
export async function loadUserQuestions(offset = 0) {
  let answer: Awaited<ReturnType<typeof BackendApis.getUserQuestions>>;
  await addPage(offset, {
    read: () => userState.userQuestions,
    write: userState.setUserQuestions,
    ask: async (start) => {
      answer = await forThisSession(BackendApis.getUserQuestions(start));
      return answer?.status === 200 ? onlyRecords(answer.data, '_id', 'questionInfo') : undefined;
    },
  });
  return answer;
}
