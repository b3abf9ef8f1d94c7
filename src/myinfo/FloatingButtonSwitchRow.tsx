/*
 * The settings row for the floating button first decides whether the user may see it at all, then
 * keeps the switch, the native view and the status in `UserStore` in step. Turning it on goes
 * through the overlay permission, with a dialog if it is missing, while turning it off removes the
 * view directly. Both directions are logged.
 */
import { observer } from 'mobx-react-lite';
import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { AB } from '../stores/experiments/AB';
import { FloatingModule } from '../stores/FloatingModule';
import { UserStore } from '../stores/UserStore';
import { safeCodepushVersionCompare } from '../text/safeCodepushVersionCompare';
import { toEpochMs } from '../text/toKoreanTime';
import { SwitchRow } from '../ui/inputs/SwitchRow';

/**
 * The offset in the string pins this to midnight in Korea, whatever time zone the phone uses.
 */
const newUsersSince = Date.parse('2024-10-08T00:00:00+09:00');

/**
 * Support by the phone comes first, so even team members don't see the row on an unsupported
 * phone. Without a `floatingButton` toggle nobody else sees it, not even new users.
 */
function isFloatingButtonAvailable(): boolean {
  const { _id, createdAt, isVesmaTeam } = UserStore.userInfo;
  if (!FloatingModule.isSupported) return false;
  if (isVesmaTeam) return true;
  const toggle = UserStore.toggles.find(({ floatingButton }) => floatingButton);
  if (!toggle) return false;
  const isInTestGroup = (testName: string, abRatio?: number[]) =>
    AB(_id, testName, abRatio) === 'b';
  const isNew = toEpochMs(createdAt) > newUsersSince;
  const newUserToggle = UserStore.toggles.find(
    ({ newUserfloatingButton }) => newUserfloatingButton,
  );
  // The version limit applies to both tests. A limit of 8.0.0 lets app version 8.0.0 pass, because
  // the comparison gives 0, whereas 99.0.0 shuts it out.
  return (
    safeCodepushVersionCompare(toggle.codePushVersion ?? '6.7.4', AppConfig.codePushVersion) <= 0 &&
    (isInTestGroup('floatingButtonTest1003', toggle.abRatio) ||
      (isNew && isInTestGroup('newUserfloatingButton1016', newUserToggle?.abRatio)))
  );
}

/**
 * Call this only once the permission is granted, because it stores `permissionGranted: true`
 * without checking.
 */
function showFloatingButton() {
  FloatingModule.showFloatingView();
  UserStore.setFloatingButtonStatus({ isButtonVisible: true, permissionGranted: true });
}

async function checkAndShowFloatingView() {
  if (await FloatingModule.checkOverlayPermission()) return showFloatingButton();
  alert('권한이 필요해요', '알림화분을 켜기 위해 \n"다른 앱 위에 표시 권한"을 허용해주세요', [
    { text: '취소', style: 'cancel' },
    {
      text: '확인',
      // A refused request changes nothing, so the switch stays off.
      onPress: async () => {
        if (await FloatingModule.requestOverlayPermission()) showFloatingButton();
      },
    },
  ]);
}

/** Turns the farming game's button on or off. The button floats over other apps. */
export const FloatingButtonSwitchRow = observer(function FloatingButtonSwitchRow() {
  const { isButtonVisible, permissionGranted } = UserStore.floatingButtonStatus;
  // Both flags are needed: a button marked as visible counts as off while the permission isn't
  // granted.
  const isOn = Boolean(isButtonVisible && permissionGranted);
  const toggleButton = async () => {
    await UserStore.loadFloatingButtonStatus();
    if (isOn) {
      FloatingModule.removeFloatingView();
      // The spread keeps the other fields, such as `permissionGranted`, and changes only the
      // visibility.
      UserStore.setFloatingButtonStatus({
        ...UserStore.floatingButtonStatus,
        isButtonVisible: false,
      });
    } else checkAndShowFloatingView();
    const state = isOn ? 'Off' : 'On';
    BackendApis.logABclick({
      location: 'settings',
      action: `setFloatingButton${state}`,
      data: { description: `floatingButton set ${state.toLowerCase()}` },
    });
  };
  return isFloatingButtonAvailable() ? (
    <SwitchRow isOn={isOn} onPress={toggleButton} text="그로비오 알림화분 버튼 켜기" />
  ) : null;
});
