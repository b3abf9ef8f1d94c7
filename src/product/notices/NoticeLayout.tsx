/*
 * Provides the common frame of the notice pages: a header above a scrolling column of white
 * sections. The ground colour shows through the gaps between the sections and so separates them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { ScreenScrollView } from '../../ui/screens/ScreenScrollView';
import { Heading } from '../../ui/text/Heading';
import { TextAtom } from '../../ui/text/TextAtom';

/**
 * The header stays in place because it lies outside the scroll view. `tabIndex` lets the keyboard
 * focus the scroll view.
 */
export const NoticeLayout = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.screen}>
    <BasicHeader border title={title} />
    <ScreenScrollView contentContainerStyle={styles.sections} tabIndex={0}>
      {children}
    </ScreenScrollView>
  </View>
);

/**
 * Without a title the section also drops its top padding. `paddingTop` overrides the more general
 * `paddingVertical` of `section`, so the bottom padding of 8 remains.
 */
export const NoticeSection = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={[styles.section, !title && styles.untitled]}>
    {title && <Heading fontSize={16} style={styles.title} text={title} />}
    {children}
  </View>
);

/** The legal notice that the company is an intermediary, not the seller. */
export const IntermediaryNotice = () => (
  <TextAtom
    color={ColorPalette.gray60}
    fontSize={12}
    lineHeight={18}
    style={styles.agency}
    text="베스마(주)는 통신판매중개자이며, 통신판매의 당사자가 아닙니다. 상품, 상품정보, 거래에 관한 의무와 책임은 각 판매자에게 있습니다."
  />
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  sections: { gap: 12, paddingBottom: 24 },
  section: { paddingVertical: 8, backgroundColor: ColorPalette.white },
  untitled: { paddingTop: 0 },
  title: { paddingHorizontal: 16, paddingVertical: 12 },
  agency: { paddingHorizontal: 16 },
});
