/*
 * Walks the user through a list of web pages, one at a time, in a modal. The index of the current
 * page is the central state: the web view, the label in the bottom bar, the picker rows and the
 * next button are derived from it. Tapping the label opens a picker that jumps straight to another
 * page. The next button instead hands its move to the confirmation hook, which runs it at once or
 * after a dialog.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { KeyboardAvoider } from '../../ui/inputs/KeyboardAvoider';
import { ScreenModal } from '../../ui/modals/ScreenModal';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { WhiteText } from '../../ui/text/WhiteText';
import { DEFAULT_CART_FLOW_PAGES, shopPlatformBadgeOf } from './cartFlowPages';
import type { SheetProps } from './PageSheet';
import { SheetCloseButton } from './SheetCloseButton';
import { SheetWebView } from './SheetWebView';
import { useCartFlowConfirmation } from './useCartFlowConfirmation';

/**
 * Returns a fragment, so the badge and the title become direct children of the caller's row, and
 * the title's `flex: 1` fills the width that the badge leaves. A missing or unknown `platform`
 * gets the default badge.
 */
const PageName = ({ title, platform }: { title: string; platform?: string }) => {
  const { name, color, backgroundColor } = shopPlatformBadgeOf(platform);
  return (
    <>
      <TextAtom
        color={color}
        fontSize={12}
        fontWeight="bold"
        style={[styles.badge, { backgroundColor }]}
        text={name}
      />
      <BlackText fontSize={15} numberOfLines={1} style={styles.name} text={title} />
    </>
  );
};

/** Shows web pages of other shops one after another, so that the user can fill a cart there. */
export function OutsideShopCartFlow({ sheet, onClose, onMessage }: SheetProps) {
  // Titles are matched to pages by index. The list may be shorter than the pages or absent: a
  // picker row then shows its position, such as "페이지 2" for index 1, and the bar shows a general
  // label.
  const { titleArray = [], injectedJavaScript, userAgent } = sheet;
  // An empty `urls` array has length 0 and also selects the default pages, so `pages[0]` exists on
  // the first render.
  const pages = sheet.urls?.length ? sheet.urls : DEFAULT_CART_FLOW_PAGES;
  const insets = useSafeAreaInsets();
  const [index, setIndex] = useState(0);
  const [isPickerOpen, setIsPickerOpen] = useState(false);
  const confirmThen = useCartFlowConfirmation();
  const isLast = index === pages.length - 1;
  // Sets the index directly, without `confirmThen`, so a jump from the picker asks no question.
  const selectPage = (pageIndex: number) => {
    setIsPickerOpen(false);
    setIndex(pageIndex);
  };

  // `key={index}` remounts the web view for each page, so no loading or error state carries over
  // from the previous one. The next button passes its move as a callback: with three pages, index
  // 0 and 1 can each raise a question first, while index 2 has none and closes the flow
  // immediately.
  return (
    <ScreenModal animationType="slide" aria-label="장바구니" onRequestClose={onClose}>
      <KeyboardAvoider style={styles.screen}>
        <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
          <SheetCloseButton onPress={onClose} />
          <SheetWebView
            url={pages[index]!}
            canRetry
            injectedJavaScript={injectedJavaScript}
            key={index}
            onMessage={onMessage}
            userAgent={userAgent}
          />
          {isPickerOpen && (
            <ScrollView style={styles.picker}>
              {pages.map(
                (url, pageIndex) =>
                  pageIndex !== index && (
                    <Touchable
                      key={`${pageIndex} ${url}`}
                      onPress={() => selectPage(pageIndex)}
                      style={styles.row}
                    >
                      <PageName
                        {...(titleArray[pageIndex] ?? { title: `페이지 ${pageIndex + 1}` })}
                      />
                    </Touchable>
                  ),
              )}
            </ScrollView>
          )}
          <View style={styles.bar}>
            <Touchable
              aria-expanded={isPickerOpen}
              onPress={() => setIsPickerOpen(!isPickerOpen)}
              style={[styles.row, styles.current]}
            >
              <PageName {...(titleArray[index] ?? { title: '웹페이지' })} />
              <ImageManager size={16} source={isPickerOpen ? 'ThinArrowDown' : 'ThinArrowUp'} />
            </Touchable>
            <Touchable
              onPress={() => confirmThen(index, isLast ? onClose : () => setIndex(index + 1))}
              style={styles.next}
            >
              <WhiteText fontSize={16} fontWeight="bold" text={isLast ? '닫기' : '다음'} />
            </Touchable>
          </View>
        </View>
      </KeyboardAvoider>
    </ScreenModal>
  );
}

/**
 * `row` is shared by the picker rows and the bar's label, which keeps them aligned. `flexGrow: 0`
 * stops the scroll view from taking free space, so the picker is as tall as its rows up to 200
 * points, about four rows of 48, and scrolls beyond that.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  picker: {
    flexGrow: 0,
    maxHeight: 200,
    borderTopWidth: 1,
    borderTopColor: ColorPalette.line,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingHorizontal: 16 },
  badge: { paddingHorizontal: 6, paddingVertical: 3, borderRadius: 4, overflow: 'hidden' },
  name: { flex: 1 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 8,
    paddingRight: 16,
    borderTopWidth: 1,
    borderTopColor: ColorPalette.line,
  },
  current: { flex: 1 },
  next: {
    minWidth: 80,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: ColorPalette.red,
  },
});
