import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BasicHeaderWithShareButton } from '../links/BasicHeaderWithShareButton';
import { farmEntry } from '../links/farmEntry';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { StoredPicture } from '../platform/StoredPicture';
import { UserStore } from '../stores/UserStore';
import { BasicButton } from '../ui/BasicButton';
import { NoticeAlertModal } from '../ui/NoticeAlertModal';
import { resize } from '../ui/resize';
import { storedPictures } from '../ui/storedPictures';
import { TextAtom } from '../ui/TextAtom';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';

interface Props {
  /** Of the links that lead here. */
  shareType: string;
  /** The game hears of an event from it, too. */
  isEvent?: boolean;
  /** In the event log. */
  name: string;
  pictures: string[];
  children?: ReactNode;
}

/** Pictures that invite into the farming game, and the way there. */
function FarmCampaign({ shareType, isEvent, name, pictures, children }: Props) {
  const navigation = useAppNavigation();
  const { width } = useZumivoWindowDimensions();
  const clickStartGrovio = async () => {
    navigation.navigate('GrovioMain', {
      ...(await farmEntry()),
      enteringType: 'normal',
      ...(isEvent && { shareType }),
    });
    BackendApis.recordEventLog('campaignPage', name);
  };
  return (
    <View style={styles.screen}>
      <BasicHeaderWithShareButton border shareType={shareType} title="그로비오" />
      <ScrollView contentContainerStyle={styles.column}>
        {pictures.map((picture) => (
          <StoredPicture
            key={picture}
            style={{ width, height: width * 0.833 }}
            uri={resize(picture, Math.round(width * 2), Math.round(width * 2 * 0.833))}
          />
        ))}
        {children}
      </ScrollView>
      <View style={styles.start}>
        <BasicButton
          backgroundColor="#2F7D32"
          eventDeal
          fontSize={18}
          fontWeight="bold"
          height={56}
          onPress={clickStartGrovio}
          text="그로비오 시작하기"
        />
      </View>
    </View>
  );
}

/** An invitation to the farming game, for whoever follows a link. */
export const GrovioBridgeScreen = () => (
  <FarmCampaign
    name="GrovioBridgeScreen"
    pictures={[storedPictures.membersFarm, storedPictures.farmHarvest, storedPictures.farmFriend]}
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

/** Who begins to farm during the event takes part in a lottery. */
export const GrovioCoffeeEventScreen = observer(function GrovioCoffeeEventScreen() {
  const navigation = useAppNavigation();
  const toggle = UserStore.toggles.find(({ GrovioCoffeeEvent }) => GrovioCoffeeEvent);
  if (toggle?.GrovioCoffeeEvent !== true)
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
      pictures={[storedPictures.membersFarm, storedPictures.farmLink, storedPictures.farmHarvest]}
      shareType={coffeeEvent}
    >
      <TextAtom color="#CDE8B5" fontSize={12} lineHeight={18} style={styles.notice} text={notice} />
    </FarmCampaign>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#FFFFFF' },
  over: { backgroundColor: '#171717' },
  // The last words stay clear of the button that floats over them.
  column: { paddingBottom: 140 },
  start: { position: 'absolute', left: '5%', right: '5%', bottom: '9%' },
  notice: { padding: 20, backgroundColor: '#2F5218' },
});
