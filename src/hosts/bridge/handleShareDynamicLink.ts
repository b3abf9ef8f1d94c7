/*
 * Shares a link's title, message and url through the share sheet, and shows an alert if that
 * fails.
 */
import { alert } from '../../platform/dialogs';
import { shareText } from '../../platform/shareSheet';

interface SharedLink {
  title?: string;
  message?: string;
  url?: string;
}

export async function handleShareDynamicLink({ title, message, url }: SharedLink = {}) {
  try {
    await shareText([message, url].filter(Boolean).join('\n'), title);
  } catch {
    alert('오류', '공유에 실패하였습니다.');
  }
}
