import { useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import type { LayoutChangeEvent } from 'react-native';
import { UserStore } from '../stores/UserStore';
import { HeaderButton } from '../ui/buttons/HeaderButton';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { AppLinkHelper } from './AppLinkHelper';
import { useShare } from './useShare';
import { useShareLinkMakers } from './useShareLinkMakers';

interface Props {
  title?: string;
  border?: boolean;
  back?: boolean;
  /** Called instead of going back. If set, the header has no share button. */
  onPressBack?: () => void;
  shareType?: string;
  /** Replaces the usual invitation text. */
  shareTitle?: string;
  eventDealCategory?: string;
  eventDealCategoryLeftTime?: string;
  isCertainItemScreen?: boolean;
  /** Name of the shared list. */
  currentScreenCategory?: string;
  /** Shares a link that contains `shareParams`. */
  isThemeDealHeader?: boolean;
  shareParams?: Record<string, unknown>;
  onLayout?: (event: LayoutChangeEvent) => void;
}

export const BasicHeaderWithShareButton = observer(function BasicHeaderWithShareButton({
  title,
  border,
  back,
  onPressBack,
  shareType,
  shareTitle,
  eventDealCategory,
  eventDealCategoryLeftTime,
  isCertainItemScreen = false,
  currentScreenCategory = '',
  isThemeDealHeader = false,
  shareParams,
  onLayout,
}: Props) {
  const { name: screen } = useRoute();
  const { _id: userId, userName } = UserStore.userInfo;
  const links = useShareLinkMakers();
  const share = useShare();

  function makeLink() {
    if (isThemeDealHeader) {
      return AppLinkHelper.create({
        zumivoInvitorId: userId,
        screen: currentScreenCategory,
        shareType,
        ...shareParams,
      });
    }
    if (isCertainItemScreen) {
      return links.createDynamicCertainItemScreenLink({ userId, shareType, currentScreenCategory });
    }
    return links.createDynamicTenKDealLink({
      userId,
      shareType,
      screen,
      eventDealCategory,
      eventDealCategoryLeftTime,
    });
  }

  const invitation = `주미보에서 ${userName ? `${userName}님과 ` : ''}함께, 더 즐겁게 쇼핑해요! 한정시간 한정수량!`;
  const shareScreen = () =>
    share(async () => {
      const link = await makeLink();
      const linkParams = { shareType, zumivoUserId: userId, linkType: 'dynamicLink' };
      UserStore.uploadUserLinkUsage(link, linkParams, 'generated');
      return `${shareTitle || invitation} ${link}`;
    });

  return (
    <BasicHeader
      back={back}
      border={border}
      onLayout={onLayout}
      onPressBack={onPressBack}
      rightComponent={
        !onPressBack && (
          <HeaderButton accessibilityLabel="공유" onPress={shareScreen} source="Share" />
        )
      }
      title={title}
    />
  );
});
