/*
 * Loads the team behind an invitation and shows one wide button with the inviter, the member count
 * and a countdown. Pressing it buys with that team's id. Effects handle two cases that rule out
 * joining: a user who is already a member is led away with an alert, and a closed team leads to a
 * toast and then an error. Both wait for focus, because a purchase on a screen above can change
 * the same team. The errors are thrown during render, so that an error boundary around the bar can
 * replace it.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { holdsPurchase } from '../../navigation/navigatorPath';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { getGatheringEndTime, getTeamDealLeftTimeText } from '../../teams/gatheringWindow';
import { isTeamMember } from '../../teams/isTeamMember';
import { withPrivacyText } from '../../text/withPrivacyText';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useRefetchOnReturn } from '../../ui/loading/useRefetchOnReturn';
import { Avatar } from '../../ui/pictures/Avatar';
import { avatarPropsOf } from '../../ui/pictures/avatarPropsOf';
import { useFetchKey } from '../../ui/screens/SectionBoundary';
import { Spinner } from '../../ui/screens/Spinner';
import { useLazyLoadQuery } from '../../ui/screens/UnthrottledSuspense';
import { WhiteText } from '../../ui/text/WhiteText';
import { Timer } from '../../ui/timers/Timer';
import { usePurchase } from '../entry/usePurchase';
import type { PurchaseSectionProps } from '../PurchaseSectionProps';
import type { ProductDetailScreenInvitedTeamDealBottomBarQuery } from '../teams/__generated__/ProductDetailScreenInvitedTeamDealBottomBarQuery.graphql';
import { invitedTeamQuery } from '../teams/findJoinableTeamId';
import { isPrivacyProtection } from '../teams/isPrivacyProtection';
import type { ProductDetailScreenInvitedTeamDealBottomBar_Product$key } from './__generated__/ProductDetailScreenInvitedTeamDealBottomBar_Product.graphql';
import { ProductDetailScreenBottomBarBase } from './ProductDetailScreenBottomBarBase';
import { ProductDetailScreenBottomBarWishButton } from './ProductDetailScreenBottomBarWishButton';

interface Props
  extends PurchaseSectionProps<ProductDetailScreenInvitedTeamDealBottomBar_Product$key> {
  /**
   * Also the query variable, so the loading and the refetch below must use the same value.
   */
  teamDealId: string;
}

/** Don't show an alert for this error: a toast has already informed the user. */
export class TeamDealEndedError extends Error {}

/** Lets the user join the team of a friend's link. Throws an error if this team has ended or isn't found. */
export const ProductDetailScreenInvitedTeamDealBottomBar = observer(
  function ProductDetailScreenInvitedTeamDealBottomBar({
    productRef,
    teamDealId,
    ...sectionProps
  }: Props) {
    // `_id` is compared with the team's product, and `legacyCategory` decides whether the avatar
    // is hidden.
    const product = useFragment(
      graphql`
        fragment ProductDetailScreenInvitedTeamDealBottomBar_Product on Product
        @argumentDefinitions(
          dealType: { type: "String" }
          isCPMItem: { type: "Boolean" }
          useFallback: { type: "Boolean" }
        ) {
          _id
          legacyCategory {
            smallCategoryId
            mediumCategoryId
          }
          ...usePurchase_Product
            @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
          ...ProductDetailScreenBottomBarWishButton_Product
        }
      `,
      productRef,
    );
    const { teamDeal } = useLazyLoadQuery<ProductDetailScreenInvitedTeamDealBottomBarQuery>(
      invitedTeamQuery,
      { teamDealId },
      // Always requests the team, because an ended team may have been restarted.
      { fetchKey: useFetchKey(), fetchPolicy: 'network-only' },
    );
    useRefetchOnReturn(invitedTeamQuery, { teamDealId });
    const purchase = usePurchase({ ...sectionProps, productRef: product });
    const navigation = useAppNavigation();
    const isFocused = useIsFocused();
    const closeScreen = useCloseScreen();
    const members = teamDeal?.membersInfo ?? [];
    // False if no team was found, so that case reaches the "not found" error below instead of the
    // alert for members.
    const isMember = Boolean(teamDeal && isTeamMember(teamDeal));
    // One of the two signs is enough: the completed flag or a deletion time.
    const isTeamClosed = Boolean(teamDeal?.isCompleted || teamDeal?.deletedAt);

    // Closes the page if the user has already joined the team. Waits until the page is focused, because the user may be
    // joining at checkout.
    useEffect(() => {
      // `isFocused` is a dependency, so the effect runs again when the user comes back to this
      // page.
      if (!isMember || !isFocused) return;
      // `slice(0, -1)` drops the current page: with routes A, B and this page, only A and B are
      // checked. If one of them holds a purchase, `popToTop` would discard it along with this
      // page, so `closeScreen` is used instead.
      if (navigation.getState().routes.slice(0, -1).some(holdsPurchase)) closeScreen();
      else navigation.popToTop();
      alert('참여 불가 안내', '이미 참여한 팀이에요');
    }, [isMember, isFocused, navigation, closeScreen]);
    // React's error boundaries don't catch errors thrown in timer callbacks. The handler therefore
    // only sets this flag, and the next render throws.
    const [hasEnded, setHasEnded] = useState(false);
    // Shared by the effect below and the countdown. The toast comes before the error that it
    // explains.
    const handleTeamEnded = () => {
      UserStore.showTeamDealFailed();
      setHasEnded(true);
    };
    // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when the team closes or the page is focused
    useEffect(() => {
      // Members are left to the effect above. Otherwise a user whose own purchase completed the
      // team would be told that it failed.
      if (isTeamClosed && !isMember && isFocused) handleTeamEnded();
    }, [isTeamClosed, isFocused]);

    // Keep all hooks above this point: the `return null` below would otherwise change the number
    // of hooks between renders.
    if (hasEnded) throw new TeamDealEndedError();
    // A team of another product counts as not found, even if it is still open.
    if (!teamDeal || teamDeal.product?._id !== product._id) {
      // Shows no error while another screen, such as checkout, covers this page.
      if (!isFocused) return null;
      // Not a `TeamDealEndedError`, since no toast has been shown for this case.
      throw new Error('TeamDeal is not found');
    }
    // Falls back to the first member if the link's inviter isn't in the team. With no members it
    // is undefined, and the avatar and the name line are left out.
    const inviter =
      members.find(({ _id }) => _id === sectionProps.link.linkInvitorId) ?? members[0];
    const isHidden = isPrivacyProtection(product.legacyCategory);
    // With 2 members and a threshold of 3, the line ends in "(2/3명)". The spinner replaces the
    // whole content during a purchase, including the countdown, which mounts again afterwards.
    return (
      <ProductDetailScreenBottomBarBase
        appendLeftNode={<ProductDetailScreenBottomBarWishButton productRef={product} />}
      >
        <Touchable onPress={() => purchase.buy('invitedTeam', teamDeal._id)} style={styles.button}>
          {purchase.isBuying ? (
            <Spinner color={ColorPalette.white} style={styles.texts} />
          ) : (
            <>
              {inviter && <Avatar size={32} {...avatarPropsOf(inviter.imageUri, isHidden)} />}
              <View style={styles.texts}>
                {inviter && (
                  <View style={styles.line}>
                    <WhiteText
                      fontWeight="bold"
                      numberOfLines={1}
                      style={styles.name}
                      text={withPrivacyText(inviter.name)}
                    />
                    <WhiteText
                      fontWeight="bold"
                      style={styles.invitation}
                      text={`님의 팀구매 참여하기 (${members.length}/${purchase.teamDealThreshold}명)`}
                    />
                  </View>
                )}
                <Timer
                  endedAt={getGatheringEndTime(teamDeal)}
                  intervalMs={100}
                  onEnded={handleTeamEnded}
                  render={({ leftTimes, isEnded }) => (
                    <WhiteText
                      fontWeight="bold"
                      style={styles.time}
                      text={isEnded ? '' : `${getTeamDealLeftTimeText(leftTimes)} 남음`}
                    />
                  )}
                />
              </View>
            </>
          )}
        </Touchable>
      </ProductDetailScreenBottomBarBase>
    );
  },
);

/**
 * `texts` also stretches the spinner across the button. A long name is cut at a width of 48 to
 * leave room for the invitation. `tabular-nums` gives the digits equal widths, so the countdown
 * doesn't shift as it changes.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 46,
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 4,
    backgroundColor: ColorPalette.red,
  },
  texts: { flex: 1, gap: 1 },
  line: { flexDirection: 'row' },
  name: { maxWidth: 48 },
  // Narrow enough to fit beside the name on a screen with a width of 360.
  invitation: { flexShrink: 1, letterSpacing: -0.6 },
  time: { fontVariant: ['tabular-nums'] },
});
