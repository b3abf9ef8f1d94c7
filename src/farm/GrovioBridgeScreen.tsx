import { observer } from 'mobx-react-lite';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { BasicHeaderWithShareButton } from '../links/BasicHeaderWithShareButton';
import { enterFarm } from '../links/enterFarm';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { withFocusGuard } from '../navigation/withFocusGuard';
import { BackendApis } from '../net/BackendApis';
import { useConfirmedToggle } from '../stores/experiments/useConfirmedToggle';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { NoticeAlertModal } from '../ui/modals/NoticeAlertModal';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { PicturePage } from '../ui/screens/PicturePage';
import { ScreenLoading } from '../ui/screens/ScreenLoading';
import { TextAtom } from '../ui/text/TextAtom';

type Page = ComponentProps<typeof PicturePage>;

interface Props extends Pick<Page, 'pictures' | 'buttonStyle' | 'children'> {
  shareType: string;
  /** Passes `shareType` to the game, so that the game knows from which event the user comes. */
  isEvent?: boolean;
  /** Name in the event log. */
  name: string;
}

function FarmCampaign({ shareType, isEvent, name, ...page }: Props) {
  const navigation = useAppNavigation();
  const clickStartGrovio = async () => {
    await enterFarm(withFocusGuard(navigation), {
      enteringType: 'normal',
      ...(isEvent && { shareType }),
    });
    BackendApis.recordEventLog('campaignPage', name);
  };
  return (
    <View style={styles.screen}>
      <BasicHeaderWithShareButton border shareType={shareType} title="그로비오" />
      <PicturePage {...page} buttonText="그로비오 시작하기" onPressButton={clickStartGrovio} />
    </View>
  );
}

/** Landing page that invites users to the farming game. */
export const GrovioBridgeScreen = () => (
  <FarmCampaign
    name="GrovioBridgeScreen"
    buttonStyle={styles.start}
    pictures={[
      [pictureUrls.farmWelcome, '무료 농장 그로비오, 키우면 진짜로 집으로 와요', 1.203],
      [pictureUrls.farmReal, '화면 속 작물이 다 자라면 진짜 작물을 보내드려요', 0.833],
      [pictureUrls.farmChoice, '첫 번째, 키울 작물을 골라요', 0.833],
      [pictureUrls.farmCare, '두 번째, 쇼핑하고 구경하면서 모은 물과 비료를 줘요', 0.833],
      [pictureUrls.farmGrown, '세 번째, 다 자라면 수확해요', 0.833],
      [pictureUrls.farmArrival, '네 번째, 내가 키운 작물을 집에서 받아요', 0.833],
      [pictureUrls.farmStart, '오늘이 심기 좋은 날, 첫 씨앗을 심어 볼까요?', 1.119],
    ]}
    shareType="GrovioBridgeScreen"
  />
);

const notice = `• 이벤트 기간: 1/8 ~ 1/31 23:59
• 대상: 기간동안 그로비오을 처음 시작해 작물을 생성한 고객
• 당첨 안내: 2/2 12시 1,000명 무작위로 추첨
• 상품 제공: 커피 기프티콘 문자 발송(당첨일로부터 3영업일 이내) ※ 올바른 상품 제공을 위하여 주미보 앱 [내정보-내 프로필 수정]에서 연락처를 꼭 확인해주세요.

[유의사항]
• 이벤트 응모는 게임을 시작하고 작물을 선택하면 자동 응모됩니다.
• 참여한 분 중 1,000명 무작위로 추첨하여 *커피 기프티콘을 드립니다. (*스타벅스 아이스아메리카노 Tall)
• 기존에 그로비오을 한 적이 있거나 이벤트 기간 외에 시작한 고객은 대상에서 제외됩니다.
• 당첨일 이후 당첨 확인 및 이벤트 문의사항은 주미보 고객센터로 문의하시기 바랍니다.
• 비정상적인 방법으로 이벤트에 참여할 경우 이벤트 응모가 취소되거나 서비스 이용이 제한될 수 있습니다.`.replaceAll(
  '그로비오을',
  '그로비오를',
);

const coffeeEvent = 'zumivoWeb_GrovioCoffeeEvent';

/** Landing page of the coffee event, a lottery for new players of the farming game. */
export const GrovioCoffeeEventScreen = observer(function GrovioCoffeeEventScreen() {
  const navigation = useAppNavigation();
  const toggle = UserStore.toggles.find(({ GrovioCoffeeEvent }) => GrovioCoffeeEvent);
  const isOn = useConfirmedToggle(toggle?.GrovioCoffeeEvent === true);
  if (isOn === undefined) return <ScreenLoading />;
  if (!isOn)
    return (
      <View style={[styles.screen, styles.over]}>
        <BasicHeaderWithShareButton border shareType={coffeeEvent} title="그로비오" />
        <NoticeAlertModal
          buttonText="확인"
          message={'아쉽게도 이벤트가 종료되었어요\n다음에 더 큰 혜택으로 만나요'}
          onPressButton={navigation.goBack}
          title="이벤트 종료"
          visible
        />
      </View>
    );
  return (
    <FarmCampaign
      isEvent
      name="GrovioCoffeeEventScreen"
      buttonStyle={styles.startEvent}
      pictures={[
        [pictureUrls.coffeeWelcome, '농사 시작하면 커피 한 잔의 행운', 0.833],
        [pictureUrls.coffeePrize, '1,000명께 커피 기프티콘을 드려요', 0.833],
        [pictureUrls.coffeeGuests, '그로비오가 처음인 분이 참여해요', 0.833],
        [pictureUrls.coffeeChoice, '첫 번째, 키울 작물을 고르면 자동으로 응모돼요', 0.833],
        [pictureUrls.coffeeDraw, '두 번째, 2월 2일 12시에 추첨해요', 0.833],
        [pictureUrls.coffeeMessage, '세 번째, 당첨되면 문자로 와요', 0.833],
        [pictureUrls.coffeeCare, '커피가 다가 아니에요, 물 주고 비료 주면 쑥쑥', 0.833],
        [pictureUrls.coffeeHarvest, '다 키우면 진짜 작물이 집으로', 0.833],
        [pictureUrls.coffeeStart, '1월 31일까지, 지금 심고 응모하세요', 1.0833],
      ]}
      shareType={coffeeEvent}
    >
      <TextAtom color="#CDE8B5" fontSize={12} lineHeight={18} style={styles.notice} text={notice} />
    </FarmCampaign>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  over: { backgroundColor: '#171717' },
  start: { bottom: '10%', minHeight: 44, backgroundColor: '#2F7D32' },
  startEvent: { bottom: '9%', minHeight: 60, backgroundColor: '#2F7D32' },
  // Space for the floating button, which would cover the last lines.
  notice: { padding: 20, paddingBottom: 160, backgroundColor: '#2F5218' },
});
