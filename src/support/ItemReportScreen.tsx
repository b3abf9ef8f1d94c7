/*
 * Lets the user report a product by choosing a reason and optionally adding text. The route
 * supplies the product, local state holds the input, and `report` sends both to the backend. Only
 * an accepted report closes the screen by itself; after any other outcome the input stays, so the
 * user can try again.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormLayout } from '../auth/FormLayout';
import { AppConfig } from '../config/AppConfig';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { useRouteParams } from '../navigation/useRouteParams';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { RemotePicture } from '../platform/RemotePicture';
import { ItemStore } from '../stores/ItemStore';
import { BasicButton } from '../ui/buttons/BasicButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useAndroidBack } from '../ui/hooks/useAndroidBack';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { TextArea } from '../ui/inputs/TextArea';
import { showOutcomeUnknown } from '../ui/modals/showOutcomeUnknown';
import { ImageManager } from '../ui/pictures/ImageManager';
import { resize } from '../ui/pictures/resize';
import { BasicHeader, unsavedChangesText } from '../ui/screens/BasicHeader';
import { ScreenMessage } from '../ui/screens/ScreenMessage';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';

/**
 * The keys are sent to the backend, while the labels are shown in the picker and also begin the
 * message, so rewording a label changes what is sent. The list shows the reasons in the order
 * written here.
 */
export const ITEM_REPORT_REASONS = {
  'restricted-item': '주류, 성인물, 불법물 등 취급 제한 상품',
  'inaccurate-information': '사실이 아니거나 과장된 상품 정보',
  'duplicate-item': '중복되어 등록된 상품',
  'intellectual-property': '지적재산권 침해 상품',
};
type Reason = keyof typeof ITEM_REPORT_REASONS;

/**
 * Used twice: in the placeholder, which disappears as soon as the user types, and in the notice
 * under the field, where it stays readable.
 */
const helpDesk = [
  '[고객센터 문의 경로]',
  `- 전화상담 : ${AppConfig.supportPhoneNumber}`,
  '- 채팅상담 : 내정보 > 문의> 문의하기 "이용이 불편하신가요?"',
].join('\n');
const placeholder = [
  '1. 신고하신 사유를 상세히 적어주시면 신속하고 정확하게 조치하는데 도움이 됩니다.',
  "2. 주문 건 관련 배송/반품 문의는 아래 '고객센터'로 문의바랍니다.",
  '',
  helpDesk,
].join('\n');

export function ItemReportScreen() {
  // The default object lets the next line destructure even if the route has no `itemInfo`.
  const { itemInfo = {} } = useRouteParams('ItemReportScreen');
  const { _id = '', mainImageUris, itemTitle } = itemInfo;
  const closeScreen = useCloseScreen();
  // The text field takes 35% of the window height: 280 in a window 800 high.
  const { height } = useZumivoWindowDimensions();
  const [reason, setReason] = useState<Reason>();
  const [isOpen, setIsOpen] = useState(false);
  // Typed text alone decides whether leaving through the header asks for confirmation. A chosen
  // reason doesn't count, since it is quickly chosen again.
  const [text, setText] = useState('');
  const [isSending, run] = useOneAtATime();
  // Returning true is how a React Native back handler reports that it has dealt with the press.
  const closeReasons = () => {
    setIsOpen(false);
    return true;
  };
  // The handler is passed only while the list of reasons is open, so that back closes the list and
  // not the form.
  useAndroidBack(isOpen ? closeReasons : null);

  const report = () =>
    run(async () => {
      // Ends before any request is made. The text, by contrast, isn't required.
      if (!reason) return alert('신고 분류를 선택해주세요');
      // For `duplicate-item` and the text "어제도 봤어요." this gives "중복되어 등록된 상품;", a line break and
      // then the text.
      const message = `${ITEM_REPORT_REASONS[reason]};\n${text}`;
      const response = await BackendApis.sendItemReport(_id, reason, message, ItemStore.isFrom);
      // Without a response the report may or may not have arrived, so the user is told neither
      // success nor failure, and the form stays open.
      if (!response) return showOutcomeUnknown('신고가 접수되었는지');
      // Every status from 400 up counts as a refusal; returning here keeps the screen and the
      // input.
      if (response.status >= 400)
        return alert('신고가 접수되지 않았어요', '잠시 후 다시 시도해주세요.');
      alert('신고가 접수되었습니다');
      // The alert isn't awaited, so the screen closes without waiting for the user to dismiss it.
      closeScreen();
    });
  // Must stay below all the hooks, because React needs the same hooks to run on every render.
  if (!_id)
    return (
      <ScreenMessage text="상품 문의에서 다시 열어 주세요." title="신고할 상품을 찾지 못했어요" />
    );
  return (
    <FormLayout
      header={
        <BasicHeader
          border
          confirmMessage={unsavedChangesText}
          confirmTitle={text ? '작성 중인 신고가 있어요' : ''}
          title="상품 신고하기"
        />
      }
    >
      <View style={styles.form}>
        <View style={styles.product}>
          <RemotePicture style={styles.picture} uri={resize(mainImageUris?.[0], 128)} />
          <BlackText
            fontSize={15}
            lineHeight={21}
            numberOfLines={2}
            style={styles.title}
            text={itemTitle ?? ''}
          />
        </View>
        <View style={styles.picker}>
          <Touchable
            aria-expanded={isOpen}
            onPress={() => setIsOpen(!isOpen)}
            style={[styles.box, styles.choice]}
          >
            <TextAtom
              color={reason ? ColorPalette.text : ColorPalette.gray60}
              text={reason ? ITEM_REPORT_REASONS[reason] : '신고 분류를 선택해주세요'}
            />
            <ImageManager size={20} source={isOpen ? 'Up' : 'Down'} />
          </Touchable>
          {isOpen && (
            <View style={[styles.box, styles.reasons]}>
              {(Object.keys(ITEM_REPORT_REASONS) as Reason[]).map((key) => (
                <Touchable
                  accessibilityRole="radio"
                  aria-checked={key === reason}
                  key={key}
                  onPress={() => {
                    // Nothing sets the reason back to `undefined`, so once chosen it can only be
                    // replaced by another.
                    setReason(key);
                    setIsOpen(false);
                  }}
                  style={styles.reason}
                >
                  <BlackText text={ITEM_REPORT_REASONS[key]} />
                </Touchable>
              ))}
            </View>
          )}
        </View>
        <TextArea
          accessibilityLabel="신고 내용"
          autoFocus
          onChangeText={setText}
          placeholder={placeholder}
          style={{ height: height * 0.35 }}
          value={text}
        />
        <View style={styles.notice}>
          <BlackText fontSize={16} fontWeight="bold" text="신고 시 안내사항" />
          <BlackText
            lineHeight={20}
            text={
              '신고내용은 주미보에서 확인한 후 제한 등의 조치가 될 예정입니다. 자세한 내용 확인이 필요한 경우에는 고객님께 연락을 드릴 수 있습니다. 주문과 관련된 배송/반품 문의는 "고객센터"로 문의 바랍니다.'
            }
          />
          <BlackText lineHeight={20} text={helpDesk} />
        </View>
        <BasicButton
          disabled={isSending}
          fontSize={14}
          height={44}
          onPress={report}
          red
          text="신고하기"
        />
      </View>
    </FormLayout>
  );
}

/**
 * In `reasons`, `top: 48` matches the `minHeight` of `choice`, so the list opens right under the
 * picker; change them together. Its absolute position keeps the fields below from moving when it
 * opens.
 */
const styles = StyleSheet.create({
  form: { gap: 16, padding: 16 },
  product: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: { width: '25%', aspectRatio: 1, borderRadius: 8 },
  title: { flex: 1 },
  // Lets the open list of reasons cover the fields below.
  picker: { zIndex: 1 },
  box: {
    borderWidth: 1,
    borderRadius: 8,
    borderColor: ColorPalette.line,
    backgroundColor: ColorPalette.white,
  },
  choice: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
  },
  reasons: { position: 'absolute', top: 48, right: 0, left: 0 },
  reason: { minHeight: 50, justifyContent: 'center', paddingHorizontal: 12 },
  notice: { gap: 8, padding: 16, borderRadius: 8, backgroundColor: ColorPalette.ground },
});
