/*
 * Lets the user change the hour of the check-in reminder or turn the reminder off. The hour is
 * kept as twelve-hour text plus a half of the day, and typing may set both; they are joined into
 * an hour of the day just before saving. Saving and turning off both go through saveReminder, and
 * on success both replace this screen with CheckInSettingScreen, passing the new values as route
 * params.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormLayout } from '../auth/FormLayout';
import { onlyDigits } from '../auth/onlyDigits';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';
import { showToast } from '../stores/user/toast';
import { ChoiceButton } from '../ui/buttons/ChoiceButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useMountedRef } from '../ui/hooks/useMountedRef';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { TextInput } from '../ui/inputs/TextInput';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';
import { WhiteText } from '../ui/text/WhiteText';
import { type AmPm, toHourOfDay, toTwelveHourClock } from './reminderHour';
import { saveReminder } from './saveReminder';

interface AmPmProps {
  amPm: AmPm;
  onSelect: (amPm: AmPm) => void;
}

/**
 * Holds no selection itself: the parent's amPm decides which half is marked. The labels double as
 * the values, and `as const` keeps them narrow enough to be passed to onSelect as AmPm.
 */
const DayTimeComponent = ({ amPm, onSelect }: AmPmProps) => (
  <View accessibilityRole="radiogroup" style={styles.halves}>
    {(['오전', '오후'] as const).map((each) => (
      <ChoiceButton
        selectedColor={ColorPalette.text}
        selectedStyle={styles.chosen}
        fontSize={20}
        isSelected={each === amPm}
        key={each}
        onPress={() => onSelect(each)}
        role="radio"
        style={styles.half}
        text={each}
      />
    ))}
  </View>
);

export const CheckInPushSettingScreen = observer(function CheckInPushSettingScreen() {
  const navigation = useAppNavigation();
  // The stored hour is used as the placeholder alone, so the field starts empty. It is compared
  // with undefined there, so that an hour of 0 is shown as well.
  const { receivingCheckInNotificationTime: stored } =
    UserStore.userInfo.pushNotificationSetting ?? {};
  const [amPm, setAmPm] = useState<AmPm>('오전');
  // Twelve-hour text as returned by toTwelveHourClock, not the raw input. It means nothing without
  // amPm, so the two have to be read together.
  const [hour, setHour] = useState('');
  // Tells whether the last edit was rejected. A rejected edit leaves the previous hour in place,
  // so without this flag the button would save an hour that the user was just trying to replace.
  const [isInvalid, setIsInvalid] = useState(false);
  const [isFocused, setIsFocused] = useState(false);
  // Saving and turning off share this one runner, so either of them makes the form busy.
  const [isBusy, run] = useOneAtATime();
  const isOpen = useMountedRef();
  const canSave = hour !== '' && !isInvalid;

  // Runs on each edit. A rejected text returns early and leaves hour and amPm as they were. As the
  // field shows hour, it goes back to the last accepted text.
  const onChangeTextTime = (text: string) => {
    const parsedHour = toTwelveHourClock(onlyDigits(text, 2));
    setIsInvalid(!parsedHour);
    if (!parsedHour) return showToast('🕙 24 이하의 시간을 입력해주세요', 1000);
    setHour(parsedHour.hourText);
    // No half of the day came with this hour, so the user's own choice stays.
    if (!parsedHour.amPm) return;
    setAmPm(parsedHour.amPm);
    // The Korean particle depends on the last sound: 오후 ends in a vowel and takes 로, 오전 ends in a
    // consonant and takes 으로.
    showToast(
      `🕙 ${parsedHour.amPm}${parsedHour.amPm === '오후' ? '로' : '으로'} 변경되었어요`,
      1000,
    );
  };

  // CheckInSettingScreen opens this screen with `replace` and so is no longer below it in the
  // stack. That is why it is put back with `replace` here. It uses the two params while the store
  // has no values of its own.
  const goBack = (checkInAlarmConsent: boolean, checkInAlarmTime?: number) => {
    // The request may finish after the user has left this screen, and then there is nothing to
    // replace.
    if (isOpen.current)
      navigation.replace('CheckInSettingScreen', { checkInAlarmConsent, checkInAlarmTime });
  };
  const save = async () => {
    const newHour = toHourOfDay(hour, amPm);
    // On failure the toast and the navigation are skipped, and the user stays here with the typed
    // hour.
    if (!(await saveReminder(true, newHour))) return;
    showToast(`알림 시간을 ${hour}시로 변경했어요`, 1000);
    goBack(true, newHour);
  };
  const turnOff = async () => {
    // An hour is passed even when turning off, the same as defaultHour in CheckInSettingScreen. It
    // isn't handed to goBack, so that screen falls back to its own default if the store has no
    // hour.
    if (!(await saveReminder(false, 10))) return;
    showToast('알림을 삭제했어요', 800);
    goBack(false);
  };
  // Turning off needs a second tap. The runner is started from the alert's button and not before,
  // so the form isn't busy while the question is open.
  const confirmTurnOff = () =>
    alert('알림을 끌까요?', '출석체크를 놓칠 수 있어요', [
      { text: '알림 끄기', onPress: () => run(turnOff) },
      { text: '닫기', style: 'cancel' },
    ]);

  // Shared by the underline and the typed text, so both darken on focus.
  const color = isFocused ? ColorPalette.black : '#9e9e9e';
  return (
    <FormLayout
      isBusy={isBusy}
      header={
        <BasicHeader
          style={styles.header}
          rightComponent={
            <Touchable onPress={confirmTurnOff} style={styles.remove}>
              <BlackText fontSize={18} text="알림 삭제" />
            </Touchable>
          }
        />
      }
    >
      <View style={styles.form}>
        <Heading fontSize={28} text="출석체크 알림 시간" />
        <DayTimeComponent amPm={amPm} onSelect={setAmPm} />
        <View>
          <BlackText fontSize={16} text="시작 시간 " />
          <View style={[styles.hour, { borderColor: color }]}>
            <TextInput
              accessibilityLabel="시작 시간"
              keyboardType="number-pad"
              onBlur={() => setIsFocused(false)}
              onChangeText={onChangeTextTime}
              onFocus={() => setIsFocused(true)}
              placeholder={stored === undefined ? undefined : String(stored)}
              style={[styles.field, { color }]}
              value={hour}
            />
            <BlackText fontSize={36} text="시" />
          </View>
        </View>
        <Touchable
          disabled={!canSave}
          onPress={() => run(save)}
          style={[styles.save, !canSave && styles.closed]}
        >
          <WhiteText fontSize={20} fontWeight="bold" text="수정 완료" />
        </Touchable>
      </View>
    </FormLayout>
  );
});

/**
 * `remove` is stretched from the top to the bottom of the header, which makes the whole height
 * tappable. `closed` comes after `save` in the style array, so its background wins while saving is
 * disabled.
 */
const styles = StyleSheet.create({
  header: { minHeight: 52 },
  remove: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    justifyContent: 'center',
    paddingHorizontal: 16,
  },
  form: { gap: 32, padding: 16 },
  halves: {
    flexDirection: 'row',
    minHeight: 72,
    padding: 8,
    borderRadius: 36,
    backgroundColor: ColorPalette.ground,
  },
  half: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 28 },
  chosen: { backgroundColor: ColorPalette.white, boxShadow: '0 1px 4px rgba(0, 0, 0, 0.15)' },
  hour: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 2 },
  field: {
    flex: 1,
    minWidth: 0,
    minHeight: 64,
    fontSize: 36,
    // Hides the browser's focus outline.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  save: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 80,
    borderRadius: 12,
    backgroundColor: ColorPalette.rewardRed,
  },
  closed: { backgroundColor: ColorPalette.border },
});
