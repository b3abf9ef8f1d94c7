/*
 * Shows the ways to share an order and runs every tap through the same steps. `share` logs the
 * tap, checks the KakaoTalk quota, gets a link from `getOrCreateOrderShareLink` and passes it to
 * the channel's own `send` function. If there is no usable link, the user sees the quota message
 * instead. While a tap is being handled, a spinner takes the place of the buttons. What is offered
 * depends on whether the team is complete and whether a friend's purchase earns a reward.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { AppConfig } from '../../config/AppConfig';
import { sdkKeys } from '../../config/sdkKeys';
import { showKakaoFailure } from '../../links/kakaoSharing';
import { pathOfShareLink } from '../../links/pathOfShareLink';
import { isShortLink } from '../../links/shortLinkService';
import { showShareFailure } from '../../links/showShareFailure';
import { isBackendLink } from '../../links/toValidShareLink';
import { useShareLinkMakers } from '../../links/useShareLinkMakers';
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { withQuery } from '../../net/service';
import { alert } from '../../platform/dialogs';
import { shareKakaoMessage } from '../../platform/kakaoShare';
import { openOutside } from '../../platform/links';
import { shareText } from '../../platform/shareSheet';
import { UserStore } from '../../stores/UserStore';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useFocusCheck } from '../../ui/hooks/useFocusCheck';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { ImageManager, type PictureName } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import {
  createKakaoMessageParams,
  getOrCreateOrderShareLink,
  isGrovioPurchase,
  logOrderShareLink,
  type ShareChannel,
  shareMessageFor,
  shareTitleFor,
} from './orderLink';

/**
 * `channel` is inserted directly before the word for sharing, so a name needs a trailing space, as
 * in `'카카오톡 '`. An empty string gives a message about sharing in general.
 */
const showQuotaUsedUp = (channel: string) =>
  alert(
    '',
    `해당 상품의 ${channel}공유 횟수가 폭주하여 공유에 실패했어요. 다른 공유 버튼을 이용해주세요.`,
  );

/** In addition to the general limit, event products have their own limit for KakaoTalk messages. */
const isKakaoUsedUp = ({ itemInfo }: Order) =>
  UserStore.toggles.some(
    ({ kakaoLinkQuotaLimit, allKakaoLinkQuotaLimit }) =>
      allKakaoLinkQuotaLimit === true ||
      (kakaoLinkQuotaLimit === true && (itemInfo.isViralItem || itemInfo.isLotteryItem)),
  );

interface Props {
  order: Order;
  /** Whether the team is complete. Friends can then buy the product, but can't join the team. */
  isRecommendation?: boolean;
}

export const OrderShareButtons = observer(function OrderShareButtons({
  order,
  isRecommendation = false,
}: Props) {
  const links = useShareLinkMakers();
  const isFocused = useFocusCheck();
  const [isBusy, run] = useOneAtATime();

  // Returns the press handler for a channel. `send` runs only with a link that the channel can
  // use.
  const share = (channel: ShareChannel, send: (link: string) => unknown) => () =>
    run(async () => {
      const isKakao = channel === 'kakaoLink';
      // Logged before the quota check, so taps that end in the quota message are included.
      if (!isRecommendation)
        BackendApis.recordEventLog(
          'MyFreeOrderScreen',
          isKakao ? 'sharedByKaKao' : 'sharedByOtherLink',
        );
      // Checked first, so that no link is looked up or created for a message that can't be sent.
      const canShare = !isKakao || !isKakaoUsedUp(order);
      const link =
        canShare && (await getOrCreateOrderShareLink(order, links, channel, isRecommendation));
      // Getting a link can take a while. If the user has left the screen by then, neither a dialog
      // nor another app should open.
      if (!isFocused()) return;
      // `link` is `false` if the KakaoTalk quota is used up and `undefined` if the link quota is.
      // KakaoTalk also can't use the long backend links.
      if (!link || (isKakao && isBackendLink(link)))
        return showQuotaUsedUp(isKakao ? '카카오톡 ' : '');
      // Awaited so that a failure in `send` reaches the `catch` below.
      await send(link);
    }).catch(showShareFailure);

  const shareByKakao = share('kakaoLink', async (link) => {
    const path = pathOfShareLink(link);
    // Stops before logging, so that a link that can't be sent isn't recorded as shared.
    if (!path) return showShareFailure();
    logOrderShareLink(order, 'kakaoLink', isRecommendation);
    const { shortLink, attributionLink } = sdkKeys.kakaoTeamMessage;
    // The message contains only the path, not the domain. The template must therefore fit the kind
    // of link, or the path would be opened on the wrong domain.
    const templateId = isShortLink(link) ? shortLink : attributionLink;
    await shareKakaoMessage({
      templateId,
      templateArgs: createKakaoMessageParams(order, path),
    }).catch(showKakaoFailure);
  });
  const shareInCafe = share('naverCafeLink', async (link) => {
    logOrderShareLink(order, 'naverCafeLink', isRecommendation);
    const shareUrl = withQuery(AppConfig.naverShareUrl, {
      url: link,
      title: shareTitleFor(order, link),
    });
    // Handled here, so the user sees the advice for Naver and not the general failure message.
    await openOutside(shareUrl).catch(() =>
      alert(
        '네이버 공유 실패',
        '인터넷 연결을 확인해주세요. 계속 진행이 안될 시 내 정보 > 고객 문의로 문의 바랍니다.',
      ),
    );
  });
  const shareOtherwise = share('dynamicLink', async (link) => {
    logOrderShareLink(order, 'dynamicLink', isRecommendation);
    // The result is ignored. Only a rejection counts as a failure.
    await shareText(shareMessageFor(order, link));
  });

  if (isBusy)
    return <ActivityIndicator color={ColorPalette.red} size="small" style={styles.busy} />;
  // A single button is enough here, because the rewarded link is shared through the system's share
  // sheet.
  if (!isRecommendation && isGrovioPurchase(order))
    return <ShareButton name="공유하기" onPress={shareOtherwise} picture="GrovioShare" />;
  return (
    <View style={styles.ways}>
      <ShareButton name="카카오톡" onPress={shareByKakao} picture="ShareKakao" />
      {isRecommendation && (
        <ShareButton name="네이버카페" onPress={shareInCafe} picture="ShareNavercafe" />
      )}
      <ShareButton name="기타 공유" onPress={shareOtherwise} picture="Share" pictureSize={28} />
    </View>
  );
});

/**
 * A picture of the default size fills the disc of 56. A smaller one, such as 28, is centered on
 * the gray background.
 */
const ShareButton = ({
  name,
  picture,
  pictureSize = 56,
  onPress,
}: {
  name: string;
  picture: PictureName;
  pictureSize?: number;
  onPress: () => void;
}) => (
  <Touchable onPress={onPress} style={styles.way}>
    <View style={styles.disc}>
      <ImageManager size={pictureSize} source={picture} />
    </View>
    <BlackText text={name} />
  </Touchable>
);

/**
 * The radius of 28 is half of the disc's size, which makes it a circle, and `overflow` cuts off
 * the corners of pictures that fill it.
 */
const styles = StyleSheet.create({
  busy: { height: 84 },
  ways: { flexDirection: 'row', gap: 28 },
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
