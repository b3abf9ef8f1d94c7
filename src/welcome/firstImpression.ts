import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import { deviceKeys } from '../platform/deviceKeys';
import { readStored, writeStored } from '../platform/storage';
import { ifSameSession } from '../stores/sync/ifSameSession';
import { UserStore } from '../stores/UserStore';
import { inKorea } from '../text/inKorea';

/** The picture of the day, as the backend describes it. */
export interface FirstImpression {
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

const today = () => inKorea().format('YYYY-MM-DD');

async function readDay(): Promise<Partial<DayRecord>> {
  try {
    return JSON.parse((await readStored(deviceKeys.todayFirstImpressionModal)) ?? '') ?? {};
  } catch {
    return {};
  }
}

function writeDay(record: Pick<DayRecord, 'action' | 'todayEnd' | 'modalType'>) {
  const { needsLogin } = UserStore.userInfo;
  const day: DayRecord = { createdDate: today(), needsLogin, ...record };
  writeStored(deviceKeys.todayFirstImpressionModal, JSON.stringify(day)).catch(() => {
    // The backend is asked once more.
  });
}

/** Asks for the picture of the day, unless this guest or member is done with it. */
export async function fetchFirstImpression(): Promise<FirstImpression | undefined> {
  const { needsLogin } = UserStore.userInfo;
  const day = await readDay();
  if (day.createdDate === today() && day.todayEnd && day.needsLogin === needsLogin)
    return undefined;
  const answer = await ifSameSession(
    BackendApis.getUsersFirstImpressionModal(!needsLogin, AppConfig.codePushVersion),
  );
  if (answer?.status === 201 && answer.noModalToday)
    writeDay({ action: 'noModalToday', todayEnd: true });
  return answer?.status === 200 && answer.data?.visible ? answer.data : undefined;
}

/** Remembers what the buyer did with it, here and at the backend. */
export function recordFirstImpressionAction(
  { modalType = '', todayEnd }: FirstImpression,
  action: 'close' | 'pressImage',
) {
  writeDay({ action, modalType, todayEnd });
  BackendApis.setUsersFirstImpressionModalFeedback(modalType, action);
}
