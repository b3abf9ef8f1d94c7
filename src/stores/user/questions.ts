import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import { appendNew } from '../appendNew';
import { forThisSession } from '../forThisSession';
import { userState } from './userState';

/** Loads a page of the questions that the user asked sellers. */
export async function loadUserQuestions(offset = 0) {
  const answer = await forThisSession(BackendApis.getUserQuestions(offset));
  const page = answer?.status === 200 ? onlyRecords(answer.data, '_id', 'questionInfo') : undefined;
  if (page) userState.setUserQuestions(offset ? appendNew(userState.userQuestions, page) : page);
  return answer;
}
