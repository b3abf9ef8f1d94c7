import { alert } from '../platform/dialogs';

export const showShareFailure = () => alert('', '공유에 실패했어요. 잠시 후 다시 시도해주세요.');
