/*
 * Shows the member's photo and name at the top of the my-info tab. Pressing the photo starts
 * changing it, while the other two buttons lead to the profile management and the settings. The
 * name and photo are read while rendering, so the observer can redraw them after a change in the
 * store.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { UserStore } from '../stores/UserStore';
import { getProfilePhotoUri } from '../stores/user/profilePhoto';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { Avatar } from '../ui/pictures/Avatar';
import { avatarPropsOf } from '../ui/pictures/avatarPropsOf';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';
import { changeProfilePhoto } from './changeProfilePhoto';

export const MyInfoProfile = observer(function MyInfoProfile() {
  const navigation = useAppNavigation();
  const { userName } = UserStore.userInfo;
  return (
    <View style={styles.row}>
      <Touchable accessibilityLabel="프로필 사진 바꾸기" onPress={changeProfilePhoto}>
        <Avatar size={64} {...avatarPropsOf(getProfilePhotoUri())} />
      </Touchable>
      <View style={styles.texts}>
        <BlackText fontSize={18} fontWeight="bold" numberOfLines={1} text={userName} />
        <Touchable
          hitSlop={10}
          onPress={() => navigation.navigate('ModifyMyInfo')}
          style={styles.manage}
        >
          <TextAtom color={ColorPalette.gray60} text="내 정보 관리" />
          <ImageManager size={12} source="Next" />
        </Touchable>
      </View>
      <Touchable
        accessibilityLabel="설정"
        hitSlop={10}
        onPress={() => navigation.navigate('Settings')}
      >
        <ImageManager size={24} source="Setting" />
      </Touchable>
    </View>
  );
});

/**
 * `texts` takes the width left between the photo and the settings icon. This keeps the icon at the
 * right edge and makes a long name end in an ellipsis on its single line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, padding: 16 },
  texts: { flex: 1, gap: 6 },
  manage: { flexDirection: 'row', alignItems: 'center', gap: 2 },
});
