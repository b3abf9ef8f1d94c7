import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../config/AppConfig';
import { ColorPalette } from '../ui/ColorPalette';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { PlainPage } from '../webview/PlainPage';

const legalDocument = (title: string, url: string) =>
  function LegalDocument() {
    return (
      <View style={styles.screen}>
        <BasicHeader border title={title} />
        <PlainPage url={url} />
      </View>
    );
  };

const { legalDocuments } = AppConfig;

export const TermsofService = legalDocument('서비스 이용약관', legalDocuments.terms);
export const PrivacyPolicy = legalDocument('개인정보처리방침', legalDocuments.privacyPolicy);
export const PrivacyConsent = legalDocument(
  '개인정보 수집 및 이용 동의서',
  legalDocuments.privacyConsent,
);
export const MarketingPrivacy = legalDocument(
  '마케팅 목적 개인정보 수집/이용 동의',
  legalDocuments.marketingPrivacy,
);
export const MarketingConsent = legalDocument(
  '마케팅 및 광고 정보 수신 동의',
  legalDocuments.marketingConsent,
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
});
