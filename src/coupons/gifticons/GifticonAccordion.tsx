/*
 * Shows a heading that expands and collapses a block of notes. Pressing it flips isOpen, which
 * mounts or removes the body at once, while the chevron turns in a separate animation. The
 * extraContent property selects the body: CouponNotes with the voucher's own description, or the
 * general notice.
 */
import { useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { AppConfig } from '../../config/AppConfig';
import { openOutside } from '../../platform/links';
import { useNativeDriver } from '../../platform/nativeDriver';
import { prefersReducedMotion } from '../../platform/prefersReducedMotion';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { TextAtom } from '../../ui/text/TextAtom';
import { AccordionChevronIcon } from './GifticonIcons';
import { gifticonNotice } from './gifticonText';

interface Props {
  /**
   * Must be a plain string, because it is passed on as the text of the heading.
   */
  children: string;
  /** `coupon`: notes about this voucher. `gifticon`: notes about vouchers in general. */
  extraContent: 'coupon' | 'gifticon';
  /**
   * Has an effect only if extraContent is `coupon`.
   */
  description?: string;
}

export function GifticonAccordion({ children, extraContent, description }: Props) {
  const [isOpen, setIsOpen] = useState(false);
  // The ref keeps one animated value across renders; a new one each time would make the chevron
  // jump back.
  const rotation = useRef(new Animated.Value(0)).current;
  // Both the target and the new state come from the isOpen of the current render: if it is false,
  // the chevron heads for 1 and the body appears. With reduced motion the turn takes 0 ms.
  const toggle = () => {
    Animated.timing(rotation, {
      toValue: isOpen ? 0 : 1,
      duration: prefersReducedMotion() ? 0 : 300,
      useNativeDriver,
    }).start();
    setIsOpen(!isOpen);
  };
  // Maps progress to an angle, so 0.5 is -90 degrees and 1 leaves the chevron pointing up.
  const rotate = rotation.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '-180deg'] });
  return (
    <View>
      <Touchable aria-expanded={isOpen} onPress={toggle} style={styles.head}>
        <TextAtom color="#464953" fontSize={16} text={children} />
        <Animated.View style={{ transform: [{ rotate }] }}>
          <AccordionChevronIcon />
        </Animated.View>
      </Touchable>
      {isOpen && (
        <View style={styles.body}>
          {extraContent === 'coupon' ? (
            <CouponNotes description={description} />
          ) : (
            <Small text={gifticonNotice} />
          )}
        </View>
      )}
    </View>
  );
}

const Small = ({ text }: { text: string }) => (
  <TextAtom color={ColorPalette.slate} fontSize={12} lineHeight={18} text={text} />
);

/**
 * The link's visible text drops the scheme to stay short, but pressing it opens the complete
 * configured URL.
 */
const CouponNotes = ({ description }: { description?: string }) => (
  <>
    {description && <Small text={description} />}
    <Small
      text={'샌드비 고객센터 운영시간 : 10:00~18:00\n(주말/공휴일 제외,\n점심시간 12:00~13:00)'}
    />
    <Touchable
      accessibilityRole="link"
      hitSlop={12}
      onPress={() => openOutside(AppConfig.gifticonChatUrl)}
    >
      <TextAtom
        color="#1D5FD1"
        fontSize={12}
        style={styles.link}
        text={`상담링크: ${AppConfig.gifticonChatUrl.replace(/^https?:\/\//, '')}`}
      />
    </Touchable>
    <Small
      text={
        '[지급보증] 주식회사 윈큐브마케팅\n\n* 해당 상품은 프로모션 상품으로 유효기간 연장 및 환불이 불가합니다.'
      }
    />
  </>
);

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 30,
    paddingVertical: 20,
  },
  body: { gap: 16, paddingHorizontal: 30, paddingBottom: 20 },
  link: { textDecorationLine: 'underline' },
});
