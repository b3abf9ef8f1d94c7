/*
 * Shows three starting quests with their progress in a sheet, and lets the user claim one reward
 * when all are done. A query loads the progress while the sheet is visible. The button of an
 * unfinished quest closes the sheet and leads to the screen for that quest. A successful claim
 * sets a permanent mark, which rules out another claim. The tutorial is a sibling of the sheet
 * with its own visibility, and opens by itself on the first visit.
 */
import { useQuery } from '@tanstack/react-query';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { RemotePicture } from '../platform/RemotePicture';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { ItemStore } from '../stores/ItemStore';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useThrottle } from '../ui/hooks/useThrottle';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { ListStateView } from '../ui/lists/ListStateView';
import type { CloseAnimatedModal } from '../ui/modals/AnimatedModal';
import { Sheet } from '../ui/modals/Sheet';
import { showOutcomeUnknown } from '../ui/modals/showOutcomeUnknown';
import { ImageManager, type PictureName } from '../ui/pictures/ImageManager';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';
import { BlackText } from '../ui/text/BlackText';
import { GrayText } from '../ui/text/GrayText';
import { WhiteText } from '../ui/text/WhiteText';
import { openEventPageOrAlert } from '../webview/openEventPageOrAlert';
import { OnboardingTutorialModal } from './OnboardingTutorialModal';
import {
  claimQuestReward,
  loadQuestProgress,
  noQuestsDone,
  type OnboardingQuestProgress,
} from './onboardingQuests';

interface Props {
  visible: boolean;
  setOnboardingModalVisible: (isVisible: boolean) => void;
  /**
   * Only passed on to the tutorial, which picks its first image by it.
   */
  isFrom?: string;
}

/**
 * `key` ties a row to its progress, its log action and its entry in `open`. A new quest needs all
 * of them, and the types reject a missing one.
 */
const quests: {
  key: keyof OnboardingQuestProgress;
  icon: PictureName;
  title: string;
  text: string;
  buttonText: string;
}[] = [
  {
    key: 'farm',
    icon: 'QuickLinkGrovio',
    title: '그로비오 작물 생성하기',
    text: '100% 무료로 농산물을 드려요',
    buttonText: '그로비오하기',
  },
  {
    key: 'checkIn',
    icon: 'QuickLinkCheckIn',
    title: '출석체크 1회 하기',
    text: '출석체크만 해도 포인트가 팡팡!',
    buttonText: '출석하기',
  },
  {
    key: 'video',
    icon: 'ShortsSelected',
    title: '비디오 30초 보기 미션',
    text: '출금 아이콘 클릭 후 미션 선택',
    buttonText: '보러가기',
  },
];
/**
 * The logged names differ from the keys: pressing the `farm` row logs `grovio`.
 */
const logActions = { farm: 'grovio', checkIn: 'dailyCheckin', video: 'shorts' };

export const OnboardingQuestBottomSheet = observer(function OnboardingQuestBottomSheet({
  visible,
  setOnboardingModalVisible,
  isFrom,
}: Props) {
  const navigation = useAppNavigation();
  // The picture's size is calculated from this. The 32 taken off is the sheet's padding of 16 on
  // both sides, so a width of 393 gives a picture of 361 by about 106.
  const { width } = useZumivoWindowDimensions();
  const [tutorialVisible, setTutorialVisible] = useState(false);
  const throttle = useThrottle();
  // A ref changes at once, without waiting for a render, so a second press sees it immediately.
  // The 500 given to `throttle` has no link to the duration of the request, so a slow claim needs
  // this guard.
  const isClaiming = useRef(false);
  const { _id: userId, permanentMarks } = UserStore.userInfo;
  // The user's ID in the key keeps the progress of two accounts apart. With a `staleTime` of 0,
  // reopening the sheet loads the progress again, so a quest finished in between shows up.
  const progress = useQuery({
    queryKey: ['onboardingQuests', userId],
    queryFn: loadQuestProgress,
    enabled: visible,
    staleTime: 0,
  });
  // Lets the rows render before the progress has arrived. The area below them checks
  // `progress.data` instead, so the claim button appears only with loaded progress; until then,
  // the loading or retry view takes its place.
  const { data: questState = noQuestsDone } = progress;

  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the sheet opens
  useEffect(() => {
    // The effect also runs when the sheet closes, and on mount while it's hidden; neither counts
    // as an opening.
    if (!visible) return;
    // Setting the mark together with showing the tutorial is what keeps it from opening by itself
    // next time. With the marks as a dependency, this change could run the effect again and log a
    // second opening.
    if (!permanentMarks?.onboardingRBSheetOpened) {
      const request = BackendApis.setOnboardingRBSheetOpened();
      UserStore.addPermanentMarks({ onboardingRBSheetOpened: true }, request);
      setTutorialVisible(true);
    }
    BackendApis.recordEventLog('onboardingQuestRBsheet', 'open');
  }, [visible]);

  // These run through the sheet's `close`, not directly from the button.
  const open: Record<keyof OnboardingQuestProgress, () => void> = {
    farm: () => navigation.navigate('GrovioMain'),
    checkIn: () => {
      openEventPageOrAlert(navigation, {
        screen: 'WebScreen',
        eventPageName: 'dailyCheckIn',
        pairs: {
          previousIsFrom: 'onboarding_quest_rbsheet',
          journeyBlock: 'WebScreen_onboarding',
          impressionId: ItemStore.impressionId,
        },
      });
    },
    video: () => {
      UserStore.setShortsClicked(true);
      navigation.navigate('ShortsScreen');
    },
  };

  // Claims the reward and tells the user one of three outcomes: unknown, failed or granted. Only
  // the last one sets the mark and closes the sheet, so after the other two the user still has the
  // button.
  const claim = async (close: CloseAnimatedModal) => {
    if (isClaiming.current) return;
    isClaiming.current = true;
    const response = await claimQuestReward();
    // Reset before the outcome is examined, so that every path below allows another attempt.
    isClaiming.current = false;
    // Without a response, the backend may or may not have granted the reward. Reporting a failure
    // here could be wrong, and so could setting the mark.
    if (!response) return showOutcomeUnknown('보상이 지급되었는지');
    if (response.status !== 200 || !response.data)
      return alert('오류 안내', '보상 지급에 문제가 있었습니다. 고객센터에 문의해주세요');
    // Makes `canClaim` false and also hides the floating quest button, which checks the same mark.
    UserStore.addPermanentMarks({ onboardingQuestDone: true });
    // An amount that the response leaves out is shown as 0: `{ shorts: 100 }` gives 100, 0 and 0.
    const { shorts = 0, checkIn = 0, grovio = 0 } = response.data;
    const lines = [
      `쇼츠 골드 ${shorts}`,
      `출석체크 포인트 ${checkIn}`,
      `그로비오 비료 ${grovio}`,
      '지급 완료 되었습니다!',
    ];
    close();
    // The alert appears even if the user has closed the sheet.
    alert('', lines.join('\n'));
  };
  // One open quest is enough to block the claim: `farm` and `checkIn` done but `video` not gives
  // false. The mark blocks it even when all three are done.
  const canClaim = Object.values(questState).every(Boolean) && !permanentMarks?.onboardingQuestDone;

  return (
    <>
      <Sheet
        name="시작 퀘스트"
        onClose={() => {
          // The parent owns `visible`, so it has to be told; `AutoPopupStore` is notified
          // separately, under the name `quests`.
          setOnboardingModalVisible(false);
          AutoPopupStore.close('quests');
        }}
        visible={visible}
      >
        {(close) => (
          <View style={styles.sheet}>
            <Touchable
              accessibilityHint="퀘스트 안내 보기"
              accessibilityLabel="처음 오셨나요? 미션 하고 보상 받기"
              onPress={() => setTutorialVisible(true)}
            >
              <RemotePicture
                style={{ width: width - 32, height: (width - 32) * (115 / 393), borderRadius: 12 }}
                uri={resize(pictureUrls.onboardingQuest)}
              />
            </Touchable>
            {quests.map(({ key, icon, title, text, buttonText }) => (
              <View key={key} style={styles.quest}>
                <ImageManager size={40} source={icon} />
                <View style={styles.words}>
                  <BlackText fontSize={16} fontWeight="bold" text={title} />
                  <GrayText dark fontSize={13} text={text} />
                </View>
                {questState[key] ? (
                  <View style={[styles.button, styles.done]}>
                    <WhiteText fontWeight="bold" text="완료" />
                  </View>
                ) : (
                  <Touchable
                    onPress={() => {
                      BackendApis.recordEventLog('OnboardingQuestRBSheet', logActions[key]);
                      // The navigation is handed to `close` instead of being called here, so
                      // leaving the sheet and changing the screen stay one sequence.
                      close(open[key]);
                    }}
                    style={styles.button}
                  >
                    <WhiteText fontWeight="bold" text={buttonText} />
                  </Touchable>
                )}
              </View>
            ))}
            {progress.data ? (
              <Touchable
                onPress={() =>
                  canClaim
                    ? throttle(() => claim(close), 500)
                    : alert('알림', '퀘스트를 전부 완료한 후 클릭해주세요!')
                }
                style={[styles.button, styles.claim]}
              >
                <WhiteText
                  fontSize={15}
                  fontWeight="bold"
                  text={
                    canClaim ? '퀘스트 완료! 버튼을 누르세요' : '전부 완료시 100% 보상을 받아요!'
                  }
                />
              </Touchable>
            ) : (
              <ListStateView
                count={quests.length}
                hasFailed={progress.isError}
                isLoading={progress.isFetching}
                onRetry={progress.refetch}
              />
            )}
          </View>
        )}
      </Sheet>
      <OnboardingTutorialModal
        isFrom={isFrom}
        setTutorialVisible={setTutorialVisible}
        tutorialVisible={tutorialVisible}
      />
    </>
  );
});

/**
 * `done` and `claim` are applied after `button` and override parts of it. A finished quest changes
 * only its color, so its label keeps the minimum size of the button that it replaces.
 */
const styles = StyleSheet.create({
  sheet: { paddingHorizontal: 16, paddingBottom: 16 },
  quest: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 80,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: ColorPalette.gray20,
  },
  words: { flex: 1, gap: 6 },
  button: {
    minHeight: 44,
    minWidth: 88,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 10,
    backgroundColor: '#C2410C',
  },
  done: { backgroundColor: ColorPalette.gray60 },
  claim: { minHeight: 52, marginTop: 16 },
});
