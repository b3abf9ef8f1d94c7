import { withFocusGuard } from '../navigation/withFocusGuard';
import { alert } from '../platform/dialogs';
import { openEventPage } from './openEventPage';

export async function openEventPageOrAlert(
  ...[navigation, visit]: Parameters<typeof openEventPage>
) {
  const isOpen = await openEventPage(withFocusGuard(navigation), visit);
  if (!isOpen) alert('', '알 수 없는 오류가 발생했어요.\n 잠시후 다시 시도해주세요');
  return isOpen;
}
