/*
 * Shows one voucher in detail: picture, barcode, a table of facts and two accordions with notes.
 * All data comes from the item in the route parameters, so the screen sends no request itself and
 * shows the voucher as it was when the user opened it. The status decides how it looks: a pending
 * voucher gets a placeholder barcode under a label, while an inactive or used one is faded.
 */
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '../../navigation/useRouteParams';
import { RemotePicture } from '../../platform/RemotePicture';
import { ColorPalette } from '../../ui/ColorPalette';
import { resize } from '../../ui/pictures/resize';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { ScreenMessage } from '../../ui/screens/ScreenMessage';
import { ScreenScrollView } from '../../ui/screens/ScreenScrollView';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { Barcode } from './Barcode';
import { GifticonAccordion } from './GifticonAccordion';
import { GifticonBadge } from './GifticonBadge';
import {
  expressHyphenDateInKorean,
  findGifticonSource,
  formatDateToKorean,
  showDeadLine,
  toKorean,
} from './gifticonText';

export function GifticonScreen() {
  // The item can be absent, for example if the screen is opened without parameters; a message then
  // asks the user to pick a voucher from the list.
  const { item } = useRouteParams('GifticonScreen');
  if (!item)
    return <ScreenMessage text="쿠폰함에서 쿠폰을 선택해 주세요." title="쿠폰을 찾지 못했어요" />;
  // The flag hurryUp isn't part of the voucher's own data. Gifticon adds it when it navigates
  // here, and without it the time badge keeps its normal colours.
  const { status, leftDay, hurryUp, source, couponNumber, createdAt, expiryDate } = item;
  // Affects three places: the validity text, the barcode's value and the label laid over the
  // barcode.
  const isPending = status === 'PENDING';
  // Fades the picture and the bars, but leaves the number and all texts readable.
  const isInactive = status === 'INACTIVE' || status === 'USED';
  // The two dates need different helpers: createdAt is a timestamp that must be converted to a
  // Korean day, whereas expiryDate is already a plain date such as 2026-05-09.
  const period = [
    createdAt && formatDateToKorean(createdAt),
    expiryDate && expressHyphenDateInKorean(expiryDate),
  ];
  // A missing date is filtered out before joining, so no stray separator remains. With both dates
  // the text reads "2026년 3월 2일 ~ 2026년 5월 9일까지"; with only the second it is just "2026년 5월 9일까지".
  // The labels also serve as React keys and must stay unique.
  const rows = [
    ['상품명', item.goodsName],
    ['사용기간', isPending ? '준비 중...' : period.filter(Boolean).join(' ~ ')],
    ['쿠폰번호', couponNumber],
    ['사용처', item.brand],
  ] as const;
  // The coloured band comes before the cards, so they are painted over it. For an unknown source
  // its colour is undefined, and the band is simply invisible. The pending barcode encodes fixed
  // digits, because its bars are only decoration until the voucher is issued.
  return (
    <View style={styles.screen}>
      <BasicHeader title="쿠폰함" />
      <ScreenScrollView contentContainerStyle={styles.cards}>
        <View
          style={[styles.band, { backgroundColor: findGifticonSource(source)?.primaryColor }]}
        />
        <View style={[styles.card, styles.centred]}>
          <RemotePicture
            fit="contain"
            style={[styles.picture, isInactive && styles.faded]}
            uri={resize(item.goodsImg, 480)}
          />
          <TextAtom color={ColorPalette.lightSlate} text={item.brand} />
          <BlackText
            color={ColorPalette.black}
            fontSize={18}
            lineHeight={25}
            style={styles.name}
            text={item.goodsName}
          />
          <View style={styles.code}>
            <Barcode
              height={70}
              isFaint={isPending || isInactive}
              value={isPending ? '123 456 789' : couponNumber}
            />
            {isPending && (
              <View style={styles.waiting}>
                <TextAtom color="#464953" fontSize={16} text="바코드 준비중 ..." />
              </View>
            )}
          </View>
          <TextAtom color="#464953" fontSize={16} style={styles.number} text={couponNumber} />
        </View>
        <View style={[styles.card, styles.facts]}>
          <View style={styles.badges}>
            <GifticonBadge hurryUp={hurryUp} isTime>
              {showDeadLine(status, leftDay)}
            </GifticonBadge>
            <GifticonBadge source={source}>{toKorean(source)}</GifticonBadge>
          </View>
          {rows.map(([label, value]) => (
            <View key={label} style={styles.row}>
              <BlackText
                color={ColorPalette.black}
                fontSize={16}
                fontWeight="bold"
                style={styles.label}
                text={label}
              />
              <TextAtom
                color={ColorPalette.lightSlate}
                lineHeight={22.4}
                style={styles.value}
                text={value}
              />
            </View>
          ))}
        </View>
        <View style={styles.card}>
          <GifticonAccordion description={item.description} extraContent="coupon">
            쿠폰 유의사항
          </GifticonAccordion>
          <GifticonAccordion extraContent="gifticon">모바일 쿠폰 유의사항</GifticonAccordion>
        </View>
      </ScreenScrollView>
    </View>
  );
}

/**
 * Being absolute, the band takes no space among the cards, and it scrolls along with them. The
 * label over a pending barcode sets no top, so the centring in `code` places it in the middle of
 * the bars.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  cards: { gap: 20, paddingHorizontal: 12, paddingTop: 24, paddingBottom: 24 },
  band: { position: 'absolute', top: 0, right: 0, left: 0, height: 300 },
  card: { borderRadius: 16, overflow: 'hidden', backgroundColor: ColorPalette.white },
  centred: { alignItems: 'center', gap: 4, paddingVertical: 28 },
  picture: { width: '43%', aspectRatio: 1.05, marginBottom: 24, borderRadius: 8 },
  faded: { opacity: 0.4 },
  name: { marginBottom: 10, paddingHorizontal: 20, textAlign: 'center' },
  code: { justifyContent: 'center' },
  waiting: {
    position: 'absolute',
    alignSelf: 'center',
    paddingHorizontal: 20,
    paddingVertical: 8,
    borderRadius: 20,
    backgroundColor: ColorPalette.white,
  },
  number: { marginTop: 8, letterSpacing: 2.7 },
  facts: { gap: 16, padding: 32 },
  badges: { flexDirection: 'row', gap: 6 },
  row: { flexDirection: 'row', gap: 8 },
  label: { width: '25%' },
  value: { flex: 1 },
});
