/*
 * Renders the company details as a list of "label : value" lines, followed by a legal notice and
 * the app version. The values come from `AppConfig`, while the labels and the notice are written
 * here. The first line doubles as a hidden button that sends a test report.
 */
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../config/AppConfig';
import { reportMessage } from '../platform/crashReporter';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { TextAtom } from '../ui/text/TextAtom';

/**
 * The order matters beyond the display, because the entry at index 0 gets the press handler that
 * sends a test report. Each label is also a React key and must be unique.
 */
const lines = [
  ['법인명', AppConfig.company.name],
  ['대표자', AppConfig.company.representative],
  ['주소', AppConfig.company.address],
  ['대표번호', AppConfig.supportPhoneNumber],
  ['이메일', AppConfig.company.email],
  ['사업자 등록번호', AppConfig.company.registrationNumber],
  ['통신판매업 신고번호', AppConfig.company.mailOrderNumber],
];

/**
 * The line height stays at 19 for each font size used here, so the smaller notice and version keep
 * the same line spacing as the list.
 */
const Line = ({ text, fontSize }: { text: string; fontSize?: number }) => (
  <TextAtom color={ColorPalette.gray60} fontSize={fontSize} lineHeight={19} text={text} />
);

/** The company information that the law requires. */
export const CompanyInfo = () => (
  <View style={styles.box}>
    {lines.map(([label, value], index) => (
      <Touchable
        accessibilityRole="none"
        activeOpacity={1}
        key={label}
        // A tap on the first line tests the error reporting.
        onPress={
          index === 0 ? () => reportMessage('오류 보고 기능을 시험하는 중입니다.') : undefined
        }
      >
        <Line text={`${label} : ${value}`} />
      </Touchable>
    ))}
    <Line
      fontSize={12}
      text="베스마(주)는 통신판매중개자이며, 통신판매의 당사자가 아닙니다. 상품, 상품정보, 거래에 관한 의무와 책임은 각 판매자에게 있습니다."
    />
    <View style={styles.version}>
      <Line fontSize={10} text={`App ver. ${AppConfig.codePushVersion}`} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  box: { gap: 6, padding: 16, backgroundColor: ColorPalette.ground },
  version: { alignItems: 'flex-end' },
});
