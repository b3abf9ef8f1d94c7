/*
 * Shows one team as a row and holds the dialog with the team's details. Both are fed from the same
 * fragment data, so they agree on members, end time and team size. A press on the row opens the
 * dialog, while the join buttons in the row and in the dialog both call the parent's
 * `onPressTeamDeal`.
 */
import { useState } from 'react';
import { graphql, useFragment } from 'react-relay';
import { getGatheringEndTime } from '../../teams/gatheringWindow';
import { TeamDealItemBase } from '../../teams/TeamDealItemBase';
import { TeamDealUserInformationBase } from '../../teams/TeamDealUserInformationBase';
import { withPrivacyText } from '../../text/withPrivacyText';
import { Touchable } from '../../ui/buttons/Touchable';
import type { ProductDetailTeamDealItem_ProductTeamDeal$key } from './__generated__/ProductDetailTeamDealItem_ProductTeamDeal.graphql';
import { OpenTeamDealModal } from './OpenTeamDealModal';
import { TeamDealButton } from './TeamDealButton';

interface Props {
  teamDealRef: ProductDetailTeamDealItem_ProductTeamDeal$key;
  needsPrivacyProtection: boolean;
  /**
   * Runs when the row reports that the countdown has ended. The parent then takes the team off the
   * list.
   */
  onTimerEnd: () => void;
  onPressTeamDeal: () => void;
  /**
   * Affects only the button in the row. The dialog doesn't receive it.
   */
  isJoining: boolean;
}

export function ProductDetailTeamDealItem({
  teamDealRef,
  needsPrivacyProtection,
  onTimerEnd,
  onPressTeamDeal,
  isJoining,
}: Props) {
  // `createdAt` and `restartedAt` aren't read by name below, but `getGatheringEndTime` needs them.
  // The aliases for the members match the property names that the dialog's `team` uses.
  const team = useFragment(
    graphql`
      fragment ProductDetailTeamDealItem_ProductTeamDeal on ProductTeamDeal {
        _id
        creator {
          _id
          name
        }
        membersInfo {
          userName: name
          userImageUri: imageUri
          userId: _id
        }
        isCompleted
        createdAt
        restartedAt
        teamDealThreshold: threshold
      }
    `,
    teamDealRef,
  );
  const [isOpen, setIsOpen] = useState(false);
  // Members without a name or picture are kept with empty strings, because the length of this list
  // is the number of joined members.
  const membersInfo = (team.membersInfo ?? []).map(({ userId, userName, userImageUri }) => ({
    userId,
    userName: userName ?? '',
    userImageUri: userImageUri ?? '',
  }));
  const creatorName = team.creator?.name ?? '';
  // A missing value counts as not completed, just as in the parent's filter, so the join button is
  // shown.
  const isCompleted = Boolean(team.isCompleted);
  const endsAt = getGatheringEndTime(team);
  // `||` also replaces 0, so a team with a threshold of 0, null or undefined is shown as a team of
  // 2.
  const teamDealThreshold = team.teamDealThreshold || 2;
  // The row has the role `none` so that it isn't announced as a button around the join button. A
  // completed team loses its join button, but its row still opens the dialog.
  return (
    <>
      <Touchable accessibilityRole="none" onPress={() => setIsOpen(true)}>
        <TeamDealItemBase
          buttonNode={
            !isCompleted && (
              <TeamDealButton
                accessibilityLabel={`${withPrivacyText(creatorName)}님의 팀에 참여하기`}
                isLoading={isJoining}
                onPress={onPressTeamDeal}
                text="참여하기"
              />
            )
          }
          completed={isCompleted}
          endedAt={endsAt}
          informationNode={
            <TeamDealUserInformationBase
              memberImageUris={membersInfo.map(({ userImageUri }) => userImageUri)}
              memberName={creatorName}
              needsPrivacyProtection={needsPrivacyProtection}
            />
          }
          joinedMembers={membersInfo.length}
          onEnded={onTimerEnd}
          teamDealThreshold={teamDealThreshold}
        />
      </Touchable>
      <OpenTeamDealModal
        endedAt={endsAt}
        onClose={() => setIsOpen(false)}
        onPressJoinTeamDeal={onPressTeamDeal}
        showModal={isOpen}
        team={{ membersInfo, teamDealThreshold, creatorId: team.creator?._id }}
      />
    </>
  );
}
