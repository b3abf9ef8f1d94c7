/*
 * Collects the data of a new member and hands it to the function from `useSignUp`. The form grows
 * in stages: a name reveals the birth date, six digits of that reveal the gender, and a chosen
 * gender reveals the photo, the consents and the submit area. Stages only move forward, so
 * deleting text hides nothing again. For that reason `submit` checks the fields once more, since
 * an earlier one may have been emptied in the meantime.
 */
import { type ReactNode, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useRouteParams } from '../navigation/useRouteParams';
import type { PickedImage } from '../net/records/PickedImage';
import { alert } from '../platform/dialogs';
import { BasicButton } from '../ui/buttons/BasicButton';
import { MainButton } from '../ui/buttons/MainButton';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import type { TextInput } from '../ui/inputs/TextInput';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { Divider } from '../ui/screens/Divider';
import { BlackText } from '../ui/text/BlackText';
import { ConsentRows, type FormConsents, noConsents } from './ConsentRows';
import { FormLayout } from './FormLayout';
import { LoginTextInput } from './LoginTextInput';
import { onlyDigits } from './onlyDigits';
import { ProfilePhotoField } from './ProfilePhotoField';
import { useCloseAfterSignInAbove } from './useCloseAfterSignInAbove';
import { type SignUpForm, useSignUp } from './useSignUp';

type Gender = SignUpForm['gender'];
/**
 * The values serve as button labels and as form data alike, and the buttons appear in this order.
 */
const genders: Gender[] = ['남', '여'];

/** The fields appear one after the other. */
type Stage = 'name' | 'birthday' | 'gender' | 'all';
/**
 * `isStageVisible` compares positions in this list, so the order is the order of appearance, and a
 * new stage has to be inserted at its place.
 */
const stages: Stage[] = ['name', 'birthday', 'gender', 'all'];

/**
 * Resolves when the user presses the button. `submit` returns this promise, so the submission
 * counts as running while the dialog is open.
 */
const notify = (title: string, message: string) =>
  new Promise<void>((resolve) =>
    alert(title, message, [{ text: '확인', onPress: () => resolve() }]),
  );

/**
 * In a row, a wide field gets three parts of the width and a normal one two. Both rows of the form
 * pair one of each, so their columns line up.
 */
const Field = ({
  label,
  isWide,
  children,
}: {
  label: string;
  isWide?: boolean;
  children: ReactNode;
}) => (
  <View style={[styles.field, { flex: isWide ? 3 : 2 }]}>
    <BlackText fontSize={15} fontWeight="bold" text={label} />
    {children}
  </View>
);

/** Sign-up form for users with a verified phone number. */
export function LoginDetailInfoInputScreen() {
  const { userName } = useRouteParams('LoginDetailInfoInputScreen');
  const { width } = useZumivoWindowDimensions();
  const signUp = useSignUp();
  useCloseAfterSignInAbove();
  const [name, setName] = useState(userName ?? '');
  const [birthday, setBirthday] = useState('');
  const [gender, setGender] = useState<Gender>();
  const [photo, setPhoto] = useState<PickedImage>();
  const [consents, setConsents] = useState<FormConsents>(noConsents);
  // A name from the params skips the first stage. An empty name counts as missing, so the form
  // then starts with the name.
  const [stage, setStage] = useState<Stage>(userName ? 'birthday' : 'name');
  const [isSending, run] = useOneAtATime();
  const birthdayField = useRef<TextInput>(null);

  // For example, at stage "gender" (index 2) the birthday (1) is visible, but the fields of "all"
  // (3) are not.
  const isStageVisible = (minStage: Stage) => stages.indexOf(stage) >= stages.indexOf(minStage);
  // Does nothing for a stage that is already visible. Without this check, correcting the name in a
  // complete form would set the stage back to "birthday" and hide the fields after it.
  const showStage = (next: Stage) => !isStageVisible(next) && setStage(next);
  const changeName = (text: string) => {
    setName(text);
    if (text) showStage('birthday');
  };
  const changeBirthday = (text: string) => {
    const digits = onlyDigits(text, 8);
    setBirthday(digits);
    // Six digits are enough to move on, although `submit` demands eight. A user who types "990203"
    // can therefore continue, and learns from the message on submitting that the year needs four
    // digits.
    if (digits.length >= 6) showStage('gender');
  };
  // Sets the stage directly, because "all" is the last one and can't be a step back. The keyboard
  // is closed since the next fields need no typing.
  const selectGender = (selectedGender: Gender) => {
    Keyboard.dismiss();
    setGender(selectedGender);
    setStage('all');
  };

  // Doesn't check the two required consents, because the button that calls it is rendered only
  // while both are given. A failed check ends in a dialog and sends nothing.
  const submit = async () => {
    if (!name) return notify('사용자 이름 등록 안내', '사용자 이름을 기입해주세요.');
    if (birthday.length !== 8 || !gender)
      return notify(
        '',
        '생년월일 및 성별을 형식에 맞게 입력해 주세요. 생년월일은 년도 4자리를 포함해서 총 8자리 숫자입니다.',
      );
    // The checks above have narrowed `gender` to a real value. `photo` may still be undefined, as
    // it is optional.
    await signUp({ name, birthday, gender, photo, consents });
  };

  // While the second field of a row is hidden, an empty view with the same `flex: 3` holds its
  // place, so the first field doesn't change its width when the second appears. The submit area
  // shows a hint instead of a disabled button until both required consents are given; the button
  // is disabled only while a submission runs.
  return (
    <FormLayout>
      <BasicHeader border title="회원 정보 입력" />
      <View style={styles.fields}>
        <View style={styles.row}>
          <Field label="사용자 이름">
            <LoginTextInput
              accessibilityLabel="사용자 이름"
              autoComplete="name"
              maxLength={20}
              needsFocus
              onChangeText={changeName}
              onSubmitEditing={() => birthdayField.current?.focus()}
              placeholder="홍길동"
              value={name}
            />
          </Field>
          {isStageVisible('birthday') ? (
            <Field label="생년월일" isWide>
              <LoginTextInput
                accessibilityLabel="생년월일"
                keyboardType="number-pad"
                onChangeText={changeBirthday}
                placeholder="19990101"
                ref={birthdayField}
                value={birthday}
              />
            </Field>
          ) : (
            <View style={{ flex: 3 }} />
          )}
        </View>
        {isStageVisible('gender') && (
          <View style={styles.row}>
            <Field label="성별 선택">
              <View
                accessibilityLabel="성별 선택"
                accessibilityRole="radiogroup"
                style={styles.genders}
              >
                {genders.map((each) => (
                  <View key={each} style={styles.gender}>
                    <BasicButton
                      borderRadius={8}
                      fontSize={16}
                      height={48}
                      isSelected={each === gender}
                      onPress={() => selectGender(each)}
                      red={each === gender}
                      style={{ borderRadius: 8 }}
                      text={each}
                    />
                  </View>
                ))}
              </View>
            </Field>
            {isStageVisible('all') ? (
              <Field label="프로필 사진" isWide>
                <ProfilePhotoField onChange={setPhoto} photo={photo} />
              </Field>
            ) : (
              <View style={{ flex: 3 }} />
            )}
          </View>
        )}
      </View>
      {isStageVisible('all') && (
        <>
          <Divider width={width} />
          <ConsentRows consents={consents} onChange={setConsents} />
          <View style={styles.submit}>
            {consents.privacy && consents.terms ? (
              <MainButton
                disabled={isSending}
                onPress={() => run(submit)}
                text="회원가입 완료하기"
              />
            ) : (
              <BlackText
                fontSize={15}
                fontWeight="bold"
                style={styles.required}
                text="위 필수 항목에 동의해주세요"
              />
            )}
          </View>
        </>
      )}
    </FormLayout>
  );
}

/**
 * `field` has no `flex` of its own, because `Field` adds it per instance. The minimum height of
 * `submit` keeps the area from collapsing to one line of text while the hint is shown.
 */
const styles = StyleSheet.create({
  fields: { gap: 20, paddingHorizontal: 16, paddingVertical: 24 },
  row: { flexDirection: 'row', gap: 12 },
  field: { gap: 8 },
  genders: { flexDirection: 'row', gap: 8 },
  gender: { flex: 1 },
  submit: { minHeight: 48, justifyContent: 'center', marginTop: 20, marginHorizontal: 16 },
  required: { textAlign: 'center' },
});
