/*
 * Loads the user's questions page by page into `userState`, and keeps a slow response from undoing
 * a question that was asked or deleted in the meantime.
 */
import { BackendApis } from '../../net/BackendApis';
import type { UserQuestion } from '../../net/endpoints/support';
import { onlyRecords } from '../../net/onlyRecords';
import { ifSameSession } from '../sync/ifSameSession';
import { loadPage } from '../sync/loadPage';
import { createLocalOverrides } from '../sync/localOverrides';
import { userState } from './userState';

const questionOverrides = createLocalOverrides<UserQuestion[]>();

/** Replaces the list of questions after the user has asked or deleted a question. */
export function changeUserQuestions(questions: UserQuestion[]) {
  // Runs before the setter, because it needs the old list to record what has changed.
  questionOverrides.record(userState.userQuestions, questions);
  userState.setUserQuestions(questions);
}

export async function loadUserQuestions(offset = 0) {
  let response: Awaited<ReturnType<typeof BackendApis.getUserQuestions>>;
  // Shared by the two callbacks: `fetchPage` sets it, and `write` uses it to judge which local
  // changes are newer.
  let requestedAt = 0;
  await loadPage(offset, {
    read: () => userState.userQuestions,
    write: (questions) =>
      userState.setUserQuestions(questionOverrides.applyTo(questions, requestedAt)),
    fetchPage: async (start) => {
      // Taken before the request starts, so that a change made while it's under way counts as
      // newer than its response.
      requestedAt = performance.now();
      response = await ifSameSession(BackendApis.getUserQuestions(start));
      return response?.status === 200
        ? onlyRecords(response.data, '_id', 'questionInfo')
        : undefined;
    },
  });
  return response;
}
