import { alert } from '../platform/dialogs';

/** The farming game did not hear that a quest is done. */
export const tellQuestFailed = () =>
  alert('', '인터넷 연결이 불안정하여 퀘스트를 불러오지 못했어요. 다음에 다시 시도하세요.', [
    { text: '확인' },
  ]);
