/*
 * Lets the user change photo, name and phone number. Only the name is edited in local state and
 * saved by this form; the photo has its own function and the phone number its own screen. `save`
 * waits for `saveName` for a limited time and then returns to the user's page, while `saveName`
 * reports its own failure, whether or not the form is still open. Being an observer, the form
 * follows changes in `UserStore`.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormLayout } from '../auth/FormLayout';
import { LoginTextInput } from '../auth/LoginTextInput';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { alert } from '../platform/dialogs';
import { safeTimeOut } from '../platform/safeTimeOut';
import { UserStore } from '../stores/UserStore';
import { getProfilePhotoUri } from '../stores/user/profilePhoto';
import { saveOptimistically } from '../stores/user/saveOptimistically';
import { BasicButton } from '../ui/buttons/BasicButton';
import { MainButton } from '../ui/buttons/MainButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useMountedRef } from '../ui/hooks/useMountedRef';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { Avatar } from '../ui/pictures/Avatar';
import { avatarPropsOf } from '../ui/pictures/avatarPropsOf';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';
import { openEventPage } from '../webview/openEventPage';
import { changeProfilePhoto } from './changeProfilePhoto';

export const EditProfile = observer(function EditProfile() {
  const navigation = useAppNavigation();
  const { userName, phoneNumber, needsLogin } = UserStore.userInfo;
  // `undefined` means that nothing was typed yet.
  const [typedName, setTypedName] = useState<string>();
  // The button and the keyboard's submit key both start `save` through this one `run`, and
  // `isBusy` passes its state to the layout.
  const [isBusy, run] = useOneAtATime();
  const isOpen = useMountedRef();
  // Shows the stored name until the user types. An emptied field stays empty, because `??` doesn't
  // replace an empty string.
  const name = typedName ?? userName;

  // Shows the dialog itself instead of leaving that to `save`, which may have stopped waiting by
  // the time the request fails.
  const saveName = async () => {
    const isSaved = await saveOptimistically(() => UserStore.setUserName(name), 200);
    // Compares with `false` on purpose: any other result, `undefined` included, shows no dialog.
    if (isSaved === false) alert('', '이름 변경에 실패했습니다. 잠시 후 다시 시도해주세요.');
    return isSaved;
  };
  // There are three ways through. An unchanged name sends no request and closes the form. A
  // failure within the time limit keeps the form open, so the user can try again. A success or an
  // expired wait closes it.
  const save = async () => {
    // Closes the form after three seconds at the latest, because saving can take most of a minute without a response. A
    // failure is then shown later.
    if (name !== userName && (await safeTimeOut(saveName())) === false) return;
    // The user may have left the form during the wait. Navigating then would pull them away from
    // the screen they went to.
    if (isOpen.current) navigation.navigate('MainBMyInfoScreen');
  };
  // Opens the invitation page from the first of the two blank areas at the foot of the form.
  // Without a login it shows the login dialog and doesn't try to open the page. A falsy result of
  // `openEventPage` leads to an error dialog.
  const openInvitation = async () => {
    if (needsLogin) return alert('login');
    const eventPageName = 'CheckInInviteFriends';
    if (!(await openEventPage(navigation, { screen: 'WebScreen', eventPageName })))
      alert('', '알 수 없는 오류가 발생했어요.\n 잠시후 다시 시도해주세요');
  };

  // The phone row is left out if the number is an empty string. The two touchables at the foot
  // have no content and are hidden from screen readers; the second goes to its screen without the
  // login check that the first one makes.
  return (
    <FormLayout isBusy={isBusy} header={<BasicHeader border title="프로필 수정하기" />}>
      <View style={styles.form}>
        <Touchable accessibilityLabel="프로필 사진 바꾸기" onPress={changeProfilePhoto}>
          <Avatar size={64} {...avatarPropsOf(getProfilePhotoUri(), false, 64)} />
          <View style={styles.camera}>
            <ImageManager size={20} source="Camera" />
          </View>
        </Touchable>
        {phoneNumber !== '' && (
          <View style={styles.phone}>
            <BlackText text={`전화번호: ${phoneNumber}`} />
            <BasicButton
              fontSize={13}
              grayText
              height={36}
              onPress={() => navigation.navigate('VerifyNewPhoneNumberScreen')}
              text="전화번호 변경"
            />
          </View>
        )}
        <LoginTextInput
          accessibilityLabel="이름"
          onChangeText={setTypedName}
          onSubmitEditing={() => run(save)}
          value={name}
        />
        <TextAtom color={ColorPalette.gray60} text="프로필 사진과 이름을 입력해주세요." />
        <View style={styles.save}>
          <MainButton onPress={() => run(save)} text="완료" />
        </View>
        <View aria-hidden style={styles.foot}>
          <Touchable onPress={openInvitation} style={styles.hidden} />
          <Touchable
            onPress={() => navigation.navigate('DailyCheckInPointDeal')}
            style={styles.hidden}
          />
        </View>
      </View>
    </FormLayout>
  );
});

/**
 * `hidden` has to set a width and height, because touchables without content would otherwise have
 * no area to tap. The negative offsets of `camera` let the icon stick out over the corner of the
 * photo.
 */
const styles = StyleSheet.create({
  form: { alignItems: 'center', gap: 16, padding: 24 },
  camera: {
    position: 'absolute',
    right: -6,
    bottom: -6,
    padding: 4,
    borderRadius: 14,
    backgroundColor: ColorPalette.white,
  },
  phone: { alignItems: 'center', gap: 8 },
  save: { alignSelf: 'stretch' },
  foot: { flexDirection: 'row', gap: 40 },
  hidden: { width: 20, height: 20 },
});
