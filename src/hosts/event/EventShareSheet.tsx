import { StyleSheet, View } from 'react-native';
import { notifyIfKakaoQuotaUsedUp, shareLinkByKakao } from '../../links/kakaoSharing';
import { showShareFailure } from '../../links/showShareFailure';
import { BackendApis } from '../../net/BackendApis';
import { writeClipboard } from '../../platform/clipboard';
import { shareText } from '../../platform/shareSheet';
import { UserStore } from '../../stores/UserStore';
import { showToast } from '../../stores/user/toast';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { Sheet } from '../../ui/modals/Sheet';
import { ImageManager, type PictureName } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';

interface Props {
  /** The backend's code for the shared event. The sheet is open while a code is set. */
  code?: string;
  onClose: () => void;
  /** Whether Kakao notifies the backend when a message was sent. */
  hasCallback?: boolean;
}

type ShareMethod = 'kakao' | 'copyLink' | 'moreView';

const fetchShareLink = async (code: string, method: ShareMethod) => {
  const response = await BackendApis.getViralDynamicLink(code, method);
  return response?.status === 200 ? response.data : undefined;
};

export function EventShareSheet({ code, onClose, hasCallback = true }: Props) {
  const [, run] = useOneAtATime();
  const share = async (method: ShareMethod) => {
    if (code === undefined || (method === 'kakao' && notifyIfKakaoQuotaUsedUp())) return;
    const shareLink = await fetchShareLink(code, method);
    if (!shareLink) return showShareFailure();
    const { link, message = '', templateId = '', shareType = '' } = shareLink;
    if (method === 'kakao') {
      const serverCallbackArgs = { userId: UserStore.userInfo._id, shareType };
      await shareLinkByKakao({ link, templateId, ...(hasCallback && { serverCallbackArgs }) });
    } else if (method === 'copyLink') {
      if (!(await writeClipboard(link))) return showShareFailure();
      showToast(`링크가 클립보드에 복사되었어요\n${message}`, 1000);
    } else {
      await shareText(`${message} ${link}`).catch(showShareFailure);
    }
  };
  const button = (method: ShareMethod, source: PictureName, text: string) => (
    <Touchable onPress={() => run(() => share(method))} style={styles.method}>
      <ImageManager size={56} source={source} />
      <BlackText color={ColorPalette.gray70} text={text} />
    </Touchable>
  );

  return (
    <Sheet
      closeOnDrag={false}
      backdropOpacity={0.2}
      name="공유하기"
      onClose={onClose}
      visible={code !== undefined}
    >
      {(close) => (
        <>
          <View style={styles.titles}>
            <BlackText fontSize={18} fontWeight="bold" text="공유하기" />
            <BlackText fontSize={15} text="다양한 방법으로 친구에게 공유해보세요" />
          </View>
          <View style={styles.methods}>
            {button('kakao', 'ShareKakao', '카카오톡')}
            {button('copyLink', 'CopyLink', '링크 복사')}
            {button('moreView', 'MoreView', '더보기')}
          </View>
          <Touchable onPress={() => close()} style={styles.close}>
            <BlackText fontSize={16} fontWeight="bold" text="닫기" />
          </Touchable>
        </>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  titles: { gap: 6, paddingTop: 24, paddingHorizontal: 20 },
  methods: { flexDirection: 'row', justifyContent: 'space-evenly', paddingVertical: 24 },
  method: { alignItems: 'center', gap: 8, minWidth: 72 },
  close: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: ColorPalette.border,
  },
});
