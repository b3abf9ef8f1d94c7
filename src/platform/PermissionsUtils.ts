import { confirm } from './confirm';
import { alert } from './dialogs';
import { openAppSettings } from './links';
import { newId } from './newId';
import { requestNotificationPermission } from './notifications';
import {
  checkPermission,
  type DevicePermission,
  type PermissionResult,
  requestPermission,
} from './permissions';
import { type PickedImage, type PickerOptions, pickPhotos } from './photoPicker';
import { preparePhotos, showUnreadablePhotoAlert } from './preparePhotos';

export interface PhotoPermission {
  permission: 'granted' | 'limited' | 'denied';
}

let notifySystemDialog = () => {};

/** `listener` is called before the photo picker opens, and before some permission checks and requests. */
export function setSystemDialogListener(listener: () => void) {
  notifySystemDialog = listener;
}

const photoPermission = (result: PermissionResult): PhotoPermission => ({
  permission: result === 'granted' || result === 'limited' ? result : 'denied',
});

interface Rationale {
  title: string;
  requestMessage: string;
  blockedMessage: string;
}

const photoRationale: Rationale = {
  title: "'주미보'이(가) 사용자의 사진 보관함에 접근하려 합니다.",
  requestMessage:
    '[선택] 사진 보관함 권한을 허용해주세요.\n프로필 사진을 설정할 수 있습니다.\n\n*선택 접근 권한은 동의하지 않아도 서비스 이용이 가능합니다.',
  blockedMessage:
    '[선택] 사진 보관함 권한이 차단되어 있습니다. 설정에서 권한을 허용해주세요.\n\n*선택 접근 권한은 동의하지 않아도 서비스 이용이 가능합니다.',
};
const activityRationale: Rationale = {
  title: "'주미보'이(가) 신체 활동에 접근하려 합니다.",
  requestMessage:
    '[필수] 동작 및 피트니스 활동 권한을 허용해주세요.\n걸음 수를 측정하여 리워드를 제공합니다.\n\n*필수 접근 권한은 동의하지 않으면 서비스 이용이 제한됩니다.',
  blockedMessage:
    '[필수] 동작 및 피트니스 활동 권한이 차단되어 있습니다. 설정에서 권한을 허용해주세요.\n\n*필수 접근 권한은 동의하지 않으면 서비스 이용이 제한됩니다.',
};
const motionRationale: Rationale = {
  ...activityRationale,
  title: "'주미보'이(가) 동작 및 피트니스에 접근하려 합니다.",
};

async function requestWithRationale(
  permission: DevicePermission,
  { title, requestMessage, blockedMessage }: Rationale,
): Promise<PermissionResult> {
  const offerSettings = async () => {
    // Doesn't wait for the user to return from the settings.
    if (await confirm(title, blockedMessage, ['취소', '설정으로 이동'])) openAppSettings();
    return 'blocked' as const;
  };
  notifySystemDialog();
  const currentStatus = await checkPermission(permission);
  if (currentStatus === 'blocked') return offerSettings();
  if (currentStatus === 'denied' && !(await confirm(title, requestMessage, ['취소', '확인'])))
    return 'denied';
  let isSilentlyBlocked = false;
  const result = await requestPermission(permission, () => {
    isSilentlyBlocked = true;
  });
  return isSilentlyBlocked ? offerSettings() : result;
}

const checkInSystemDialog = (permission: DevicePermission) => {
  notifySystemDialog();
  return checkPermission(permission);
};
const requestInSystemDialog = (permission: DevicePermission) => {
  notifySystemDialog();
  return requestPermission(permission);
};
const pickInSystemDialog = (options?: PickerOptions): Promise<PickedImage[]> => {
  notifySystemDialog();
  return pickPhotos(options).catch(() => {
    // If one photo can't be read, for example because it is stored only in the cloud, the picker returns no photos at
    // all.
    showUnreadablePhotoAlert();
    return [];
  });
};

/** Some functions named `check…` also request the permission. */
export const PermissionsUtils = {
  checkAndroidImageLibraryPermission: () => checkPermission('photos'),
  requestImageLibraryPermission: async () => photoPermission(await requestPermission('photos')),
  checkImageLibraryPermission: async () =>
    photoPermission(await requestWithRationale('photos', photoRationale)),

  /** Returns `undefined` if the user cancels or the file can't be read. */
  selectSingleImage: async (options?: PickerOptions): Promise<PickedImage | undefined> =>
    (await preparePhotos(await pickInSystemDialog({ ...options, multiple: false })))[0],
  /** Returns unprocessed photos. Call `preparePhotos` before the upload. */
  selectMultipleImages: async (options?: PickerOptions): Promise<PickedImage[]> =>
    (await pickInSystemDialog({ ...options, multiple: true })).map((image) => ({
      ...image,
      imageId: newId(),
    })),

  checkContactsPermission: () => requestInSystemDialog('contacts'),
  checkContactsPermissionForGganbu: () => checkInSystemDialog('contacts'),
  requestContactsPermissionForGganbu: () => requestInSystemDialog('contacts'),
  contactPermissionCheckOnly: () => checkInSystemDialog('contacts'),
  async checkContactPermissionV2(): Promise<PermissionResult> {
    const currentStatus = await checkInSystemDialog('contacts');
    return currentStatus === 'denied' ? requestPermission('contacts') : currentStatus;
  },

  checkPemziPermission: async () => ({
    notiPermission: await requestNotificationPermission(),
    physicalPermission: await checkPermission('activity'),
  }),
  requestPhysicalPermissionOnAndroid: () => requestWithRationale('activity', activityRationale),
  requestPhysicalPermissionOnIos: () => requestWithRationale('motion', motionRationale),

  checkFineLocationPermission: () => checkPermission('location'),
  checkAndroidBgLocationPermission: () => checkPermission('backgroundLocation'),
  /** Returns `undefined` if the request to the system fails. */
  async requestLocationPermission(
    message = '서비스 이용을 위해 위치정보 사용에 동의해주세요.',
  ): Promise<PermissionResult | undefined> {
    try {
      if ((await checkPermission('location')) !== 'denied')
        return await requestPermission('location');
      const isAgreed = await new Promise((resolve) =>
        alert('위치 정보 사용 동의', message, [
          { text: '나중에 설정', onPress: () => resolve(false) },
          { text: '거부', onPress: () => resolve(false) },
          { text: '동의', onPress: () => resolve(true) },
        ]),
      );
      return isAgreed ? await requestPermission('location') : 'denied';
    } catch {
      return undefined;
    }
  },
};
