/*
 * Shows the chosen profile photo beside a button that picks another one. The parent owns the
 * photo: a pick goes out through `onChange` and comes back as `photo`.
 */
import { StyleSheet, View } from 'react-native';
import type { PickedImage } from '../net/records/PickedImage';
import { BasicButton } from '../ui/buttons/BasicButton';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { Avatar } from '../ui/pictures/Avatar';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';
import { pickProfilePhoto } from './pickProfilePhoto';

interface Props {
  /**
   * Without a photo, the avatar shows the empty profile picture, requested at 96 for a display
   * size of 48.
   */
  photo?: PickedImage;
  onChange: (photo: PickedImage) => void;
}

export function ProfilePhotoField({ photo, onChange }: Props) {
  const [, run] = useOneAtATime();
  const choosePhoto = async () => {
    const pickedPhoto = await pickProfilePhoto();
    // A pick without a result leaves the current photo as it is.
    if (pickedPhoto) onChange(pickedPhoto);
  };
  return (
    <View style={styles.row}>
      <Avatar size={48} source={photo?.sourceUri ?? resize(pictureUrls.emptyProfile, 96)} />
      <View style={styles.button}>
        <BasicButton
          borderRadius={8}
          height={40}
          onPress={() => run(choosePhoto)}
          red
          text="사진 업로드"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  button: { flex: 1 },
});
