/*
 * Asks for the state of the service and shows what it reports as a popup that waits its turn.
 * Status 204 means there is nothing to show, and 400 or higher leads to a fixed message.
 */
import { alert } from '../platform/dialogs';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { fetchHealth } from './fetchHealth';

const showNotice = (title: string, message: string) =>
  AutoPopupStore.openInTurn('serviceNotice', () => alert(title, message));

export async function showHealthNotice(): Promise<void> {
  // Starts before the request, and the finally block ends it on each path, including early returns
  // and failures.
  const stopExpecting = AutoPopupStore.expect('serviceNotice');
  try {
    const response = await fetchHealth();
    if (response.status === 204) return;
    if (response.status >= 400) {
      showNotice(
        '안내',
        '현재 서비스 접속이 원활하지 않습니다. 인터넷 연결을 확인하거나 잠시 후 다시 시도해주세요.',
      );
      return;
    }
    const { title, msg }: { title?: unknown; msg?: unknown } = await response.json();
    // An empty title passes and becomes '알림', but an empty msg shows nothing.
    if (typeof title !== 'string' || !msg) return;
    showNotice(title || '알림', typeof msg === 'string' ? msg : JSON.stringify(msg));
  } catch {
    // Ignores network errors, because the start-up code already reports them.
  } finally {
    stopExpecting();
  }
}
