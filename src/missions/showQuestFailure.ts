/*
 * Shows an untitled dialog saying that an unstable connection kept the quest from loading.
 */
import { alert } from '../platform/dialogs';

export const showQuestFailure = () =>
  alert('', '인터넷 연결이 불안정하여 퀘스트를 불러오지 못했어요. 다음에 다시 시도하세요.');
