/*
 * Draws the logo and a large picture above the sign-in buttons, either for a drama or for
 * shopping. `isDrama` decides the proportions, the picture, its description and the space around
 * the logo.
 */
import { StyleSheet, View } from 'react-native';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { ImageManager } from '../ui/pictures/ImageManager';
import { SizedPicture } from '../ui/pictures/SizedPicture';
import { useFittedPictureSize } from '../ui/pictures/useFittedPictureSize';
import {
  DEFAULT_LOGIN_IMAGE_URL,
  DRAMA_LOGIN_IMAGE_URL,
  IMAGE_RATIO,
  IMAGE_WIDTH,
} from './loginConstants';

interface Props {
  isDrama?: boolean;
  /** Image of the drama that the guest was watching. */
  loginImage?: string;
}

/**
 * The default picture applies only if `loginImage` is undefined. Outside of a drama, `loginImage`
 * is ignored.
 */
export function SignInPoster({ isDrama = false, loginImage = DRAMA_LOGIN_IMAGE_URL }: Props) {
  const { width } = useZumivoWindowDimensions();
  // The shopping picture is a square that leaves 40 of the window width free: a width of 390 gives
  // 350 by 350. The drama picture derives its height from the window width and then its width from
  // that height.
  const height = isDrama ? width * IMAGE_WIDTH : width - 40;
  const size = useFittedPictureSize(isDrama ? height * IMAGE_RATIO : height, height);
  return (
    <>
      <View style={[styles.logo, !isDrama && styles.roomyLogo]}>
        <ImageManager size={20} source="LogoRed" />
        <ImageManager alt="주미보" source="LogoRedLetter" style={styles.lettering} />
      </View>
      <SizedPicture
        {...size}
        alt={isDrama ? '로그인하고 드라마를 이어 보세요' : '혼자보다 둘이, 함께 사면 더 싸요'}
        uri={isDrama ? loginImage : DEFAULT_LOGIN_IMAGE_URL}
      />
    </>
  );
}

/**
 * The lettering gets its height from the aspect ratio: 100 / 3.216 is about 31.
 */
const styles = StyleSheet.create({
  logo: { flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: 16 },
  roomyLogo: { marginVertical: 36 },
  lettering: { width: 100, height: undefined, aspectRatio: 3.2162162162162162 },
});
