import { BackendApis } from '../../net/BackendApis';
import { appendNew } from '../appendNew';
import { userState } from './userState';

/** Loads a page of the questions that the user asked sellers. */
export async function loadUserQuestions(offset = 0) {
  const answer = await BackendApis.getUserQuestions(offset);
  if (answer?.status === 200 && answer.data)
    userState.setUserQuestions(
      offset ? appendNew(userState.userQuestions, answer.data) : answer.data,
    );
  return answer;
}
