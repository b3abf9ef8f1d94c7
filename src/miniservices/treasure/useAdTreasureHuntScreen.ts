import { useEffect, useRef, useState } from 'react';
import { BackendApis } from '../../net/BackendApis';
import { haptic } from '../../platform/vibration';
import { showToast } from '../../stores/user/toast';
import { showOutcomeUnknown } from '../../ui/modals/showOutcomeUnknown';
import { showRewardToast } from '../../ui/modals/showRewardToast';
import { pickTreasures, treasureEndPicture } from './treasures';

export interface TreasureSlide {
  /** An "ad" slide shows an ad. If no ad loads, the slide shows the treasure in `picture`. */
  kind: 'treasure' | 'ad' | 'end';
  picture: string;
}

const event = 'selmuV2';
const completeQuestType = 'adTreasureHuntComplete';
/** From this slide on, opening a treasure also claims the daily reward if the user doesn't have it yet. */
const dayCompleteIndex = 10;
const treasuresPerBatch = 4;

function nextBatch(): TreasureSlide[] {
  const slides = pickTreasures(treasuresPerBatch).map(
    (picture): TreasureSlide => ({ kind: 'treasure', picture }),
  );
  slides.splice(treasuresPerBatch / 2, 0, { kind: 'ad', picture: pickTreasures(1)[0]! });
  return slides;
}

/** Returns whether the user got the reward. Returns `undefined` if the outcome is unknown. */
async function claim(questType: string, shownMs: number): Promise<boolean | undefined> {
  const response = await BackendApis.clearDailyEventQuest({ event, questType });
  if (!response) {
    showOutcomeUnknown('보상을 받았는지');
    return undefined;
  }
  const { success = false, rewardInfo } = response.data ?? {};
  if (response.status !== 200 || !success) return false;
  haptic('soft');
  if (rewardInfo) showRewardToast(rewardInfo, shownMs);
  return true;
}

export function useAdTreasureHuntScreen({
  goTo,
  close,
}: Record<'goTo' | 'close', (to: number) => void>) {
  const [slides, setSlides] = useState(nextBatch);
  const hasMore = useRef(true);
  const isDayDone = useRef(false);

  useEffect(() => {
    BackendApis.getDailyEventQuestData({ event }).then((response) => {
      const completedQuests = response?.data?.questInfo?.[completeQuestType];
      if (Array.isArray(completedQuests) && completedQuests.length) isDayDone.current = true;
    });
  }, []);

  return {
    slides,
    setIsAdAvailable(isAvailable: boolean) {
      hasMore.current = isAvailable;
    },
    handleSlideVisible(index: number) {
      if (index < slides.length - 2 || slides.at(-1)!.kind === 'end') return;
      setSlides([
        ...slides,
        ...(hasMore.current
          ? nextBatch()
          : [{ kind: 'end', picture: treasureEndPicture } as const]),
      ]);
    },
    /** Returns `false` if the app doesn't know whether the user got the slide's reward. The user can then try again. */
    async open(index: number): Promise<boolean> {
      if (slides[index]?.kind === 'end') {
        const isRewarded = await claim(completeQuestType, 1000);
        if (isRewarded !== undefined) close(index);
        return isRewarded !== undefined;
      }
      const isRewarded = await claim('adTreasureHuntIndividual', 500);
      if (isRewarded === undefined) return false;
      if (!isRewarded) {
        hasMore.current = false;
        showToast('오늘은 물을 더 받을 수 없어요', 1000);
      }
      if (index >= dayCompleteIndex && !isDayDone.current) {
        isDayDone.current = (await claim(completeQuestType, 1000)) !== undefined;
      }
      goTo(index + 1);
      return true;
    },
  };
}
