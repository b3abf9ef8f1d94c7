import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored, writeStored } from '../platform/storage';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';
import { toKoreanTime } from '../text/toKoreanTime';

/** The picture of the day, as the backend describes it. */
export interface FirstImpressionConfig {
  visible?: boolean;
  /** Its name at the backend. */
  modalType?: string;
  /** Nothing more comes today once it was closed. */
  todayEnd?: boolean;
  /** Both sides in widths of the window. */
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
    // The backend is asked once more.
  });
}

/** Asks for the picture of the day, unless this guest or member is done with it. */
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

/** Remembers what the buyer did with it, here and at the backend. */
export function recordFirstImpressionAction(
  { modalType = '', todayEnd }: FirstImpressionConfig,
  action: 'close' | 'pressImage',
) {
  writeDay({ action, modalType, todayEnd });
  BackendApis.setUsersFirstImpressionModalFeedback(modalType, action);
}
