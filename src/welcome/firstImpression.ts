import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored, writeStored } from '../platform/storage';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';
import { toKoreanTime } from '../text/toKoreanTime';

/** The backend's configuration of the image of the day. */
export interface FirstImpressionConfig {
  visible?: boolean;
  /** The image's name in the backend. */
  modalType?: string;
  /** If `true`, no further image appears on the same day, unless the user signs in or out. */
  todayEnd?: boolean;
  /** The size is relative to the window's width. */
  imgConfig?: { imgUri?: string; widthPercentage?: number; heightPercentage?: number };
  onPressConfig?: { action?: string; screen?: string; prop?: Record<string, unknown> };
}

interface DayRecord {
  createdDate: string;
  todayEnd?: boolean;
  action: 'noModalToday' | 'close' | 'pressImage';
  needsLogin: boolean;
  modalType?: string;
}

const today = () => toKoreanTime().format('YYYY-MM-DD');

async function readDay(): Promise<Partial<DayRecord>> {
  try {
    return JSON.parse((await readStored(deviceKeys.todayFirstImpressionModal)) ?? '') ?? {};
  } catch {
    return {};
  }
}

function writeDay(record: Pick<DayRecord, 'action' | 'todayEnd' | 'modalType'>) {
  const { needsLogin } = UserStore.userInfo;
  const dayRecord: DayRecord = { createdDate: today(), needsLogin, ...record };
  writeStored(deviceKeys.todayFirstImpressionModal, JSON.stringify(dayRecord)).catch(() => {
    // If storing fails, the next start requests the image again.
  });
}

/** Returns `undefined` if there is no image to show. */
export async function fetchFirstImpression(): Promise<FirstImpressionConfig | undefined> {
  const { needsLogin } = UserStore.userInfo;
  const dayRecord = await readDay();
  if (
    dayRecord.createdDate === today() &&
    dayRecord.todayEnd &&
    dayRecord.needsLogin === needsLogin
  )
    return undefined;
  const response = await ifSameSession(
    BackendApis.getUsersFirstImpressionModal(!needsLogin, AppConfig.codePushVersion),
  );
  if (response?.status === 201 && response.noModalToday)
    writeDay({ action: 'noModalToday', todayEnd: true });
  return response?.status === 200 && response.data?.visible ? response.data : undefined;
}

export function recordFirstImpressionAction(
  { modalType = '', todayEnd }: FirstImpressionConfig,
  action: 'close' | 'pressImage',
) {
  writeDay({ action, modalType, todayEnd });
  BackendApis.setUsersFirstImpressionModalFeedback(modalType, action);
}
