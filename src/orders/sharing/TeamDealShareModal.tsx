import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { AppConfig } from '../../config/AppConfig';
import { sdkKeys } from '../../config/sdkKeys';
import { pathOfShareLink } from '../../links/pathOfShareLink';
import { useShareLinks } from '../../links/useShareLinks';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { sendKakaoMessage } from '../../platform/kakaoShare';
import { shareText } from '../../platform/shareSheet';
import { UserStore } from '../../stores/UserStore';
import { BlackText } from '../../ui/BlackText';
import { CenterCard } from '../../ui/CenterCard';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/ImageManager';
import { Touchable } from '../../ui/Touchable';
import { kakaoArguments, linkOfOrder, reportSharing, textFor } from './orderLink';
import { ShareModalTexts } from './ShareModalTexts';

interface Props {
  order: Order;
  showModal: boolean;
  setShowModal: (visible: boolean) => void;
}

const tell = (message: string, title = '') => alert(title, message, [{ text: '확인' }]);
const failed = () => tell('공유에 실패했어요. 잠시 후 다시 시도해주세요.');
const usedUp = (way = '') =>
  tell(`해당 상품의 ${way}공유 횟수가 폭주하여 공유에 실패했어요. 다른 공유 버튼을 이용해주세요.`);

/** Kakao takes only so many messages a day. */
const isKakaoUsedUp = ({ itemInfo }: Order) =>
  UserStore.toggles.some(
    ({ kakaoLinkQuotaLimit, allKakaoLinkQuotaLimit }) =>
      allKakaoLinkQuotaLimit === true ||
      (kakaoLinkQuotaLimit === true && (itemInfo.isViralItem || itemInfo.isLotteryItem)),
  );

/** Brings friends into the team of an order, by KakaoTalk or in any other way. */
export const TeamDealShareModal = observer(function TeamDealShareModal({
  order,
  showModal,
  setShowModal,
}: Props) {
  const links = useShareLinks();
  const [isBusy, setIsBusy] = useState(false);

  const once = (share: () => Promise<void>) => async () => {
    if (isBusy) return;
    setIsBusy(true);
    await share().catch(failed);
    setIsBusy(false);
  };

  const shareByKakao = once(async () => {
    BackendApis.recordEventLog('MyFreeOrderScreen', 'sharedByKaKao');
    if (isKakaoUsedUp(order)) return usedUp('카카오톡 ');
    const link = await linkOfOrder(order, links);
    if (!link) return usedUp('카카오톡 ');
    const path = pathOfShareLink(link);
    if (!path) return failed();
    reportSharing(order, 'kakaoLink');
    const { shortLink, attributionLink } = sdkKeys.kakaoTeamMessage;
    const templateId = link.startsWith(`${AppConfig.shortLinkUrl}/`) ? shortLink : attributionLink;
    await sendKakaoMessage({ templateId, templateArgs: kakaoArguments(order, path) }).catch(() =>
      tell(
        '카카오톡이 설치되어 있는지 확인해주세요. 계속 진행이 안될 시 내 정보 > 고객 문의로 문의 바랍니다.',
        '카카오톡 공유 실패',
      ),
    );
  });

  const shareOtherwise = once(async () => {
    BackendApis.recordEventLog('MyFreeOrderScreen', 'sharedByOtherLink');
    const link = await linkOfOrder(order, links);
    if (!link) return usedUp();
    reportSharing(order, 'dynamicLink');
    await shareText(textFor(order, link));
  });

  return (
    <CenterCard
      name="팀구매 링크 공유"
      onClose={() => setShowModal(false)}
      visible={showModal}
      width={300}
    >
      {(close) => (
        <View style={styles.card}>
          <Touchable
            accessibilityLabel="닫기"
            hitSlop={12}
            onPress={() => close()}
            style={styles.close}
          >
            <ImageManager size={20} source="DeleteSmall" />
          </Touchable>
          <ShareModalTexts order={order} />
          {isBusy ? (
            <ActivityIndicator color={ColorPalette.red} style={styles.busy} />
          ) : (
            <View style={styles.ways}>
              <Way name="카카오톡" onPress={shareByKakao} picture="ShareKakao" />
              <Way name="기타 공유" onPress={shareOtherwise} picture="Share" />
            </View>
          )}
        </View>
      )}
    </CenterCard>
  );
});

const Way = ({
  name,
  picture,
  onPress,
}: {
  name: string;
  picture: string;
  onPress: () => void;
}) => (
  <Touchable onPress={onPress} style={styles.way}>
    <View style={styles.disc}>
      <ImageManager size={picture === 'Share' ? 28 : 56} source={picture} />
    </View>
    <BlackText text={name} />
  </Touchable>
);

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 24, paddingTop: 40, paddingBottom: 24, paddingHorizontal: 20 },
  close: { position: 'absolute', top: 14, right: 14, zIndex: 1 },
  busy: { height: 84 },
  ways: { flexDirection: 'row', gap: 32 },
  way: { alignItems: 'center', gap: 8 },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 56,
    height: 56,
    overflow: 'hidden',
    borderRadius: 28,
    backgroundColor: ColorPalette.gray10,
  },
});
