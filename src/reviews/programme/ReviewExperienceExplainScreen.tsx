/*
 * Introduces the review program as a scrolling column of pictures. The table of pictures holds
 * proportions instead of pixels, and the screen turns them into sizes from the current window
 * width, so the layout follows the window.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { SizedPicture } from '../../ui/pictures/SizedPicture';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { ScreenScrollView } from '../../ui/screens/ScreenScrollView';

/** Width = window width × `share`. Height = width × `ratio`. `room` is the margin below the picture. */
const pictures: [uri: string, words: string, share: number, ratio: number, room: number][] = [
  [pictureUrls.reviewProgrammeWelcome, '써 보고 알려주세요, 주미보 체험단', 1, 396 / 360, 16],
  [
    pictureUrls.reviewProgrammeSteps,
    '동의서를 읽고 참여해서 상품을 구매하고, 써 본 다음 솔직한 후기를 남겨요',
    0.9,
    632 / 320,
    16,
  ],
  [
    pictureUrls.reviewProgrammeRules,
    '후기는 글 300자 이상, 사진 2장 이상으로 써 주세요',
    0.9,
    340 / 320,
    0,
  ],
  [pictureUrls.reviewProgrammeBadge, '후기에 후기체험단 뱃지가 붙어요', 1, 232 / 360, 48],
];

/**
 * The address of a picture is also its React key, so each row of the table needs a different one.
 */
export function ReviewExperienceExplainScreen() {
  const window = useZumivoWindowDimensions();
  return (
    <View style={styles.screen}>
      <BasicHeader border title="주미보 체험단 소개" />
      <ScreenScrollView contentContainerStyle={styles.pictures} tabIndex={0}>
        {pictures.map(([uri, altText, share, ratio, marginBottom]) => {
          const width = window.width * share;
          // Derived from the scaled width, not from the window's. In a window 400 wide, the second
          // picture gets 400 × 0.9 = 360 in width and 360 × 632 / 320 = 711 in height.
          const height = width * ratio;
          return (
            <SizedPicture
              alt={altText}
              key={uri}
              height={height}
              style={{ marginBottom }}
              uri={uri}
              width={width}
            />
          );
        })}
      </ScreenScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  pictures: { alignItems: 'center' },
});
