import { AppConfig } from '../config/AppConfig';
import { alert } from '../platform/dialogs';
import { openOutside } from '../platform/links';

export const openCustomerService = (failureMessage: string) =>
  openOutside(AppConfig.kakaoCsUrl).catch(() =>
    alert('카카오톡 고객문의 연결 실패', failureMessage),
  );
