import { StyleSheet, View } from 'react-native';
import { withPrivacyText } from '../text/withPrivacyText';
import { Avatar } from '../ui/pictures/Avatar';
import { AvatarGroup } from '../ui/pictures/AvatarGroup';
import { avatarPropsOf } from '../ui/pictures/avatarPropsOf';
import { BlackText } from '../ui/text/BlackText';

interface Props {
  memberImageUris: readonly string[];
  /** If true, shows silhouettes instead of the members' photos. */
  needsPrivacyProtection: boolean;
  memberName: string;
}

export const TeamDealUserInformationBase = ({
  memberImageUris,
  needsPrivacyProtection,
  memberName,
}: Props) => (
  <View style={styles.row}>
    <View>
      <AvatarGroup max={3} spacing={18}>
        {memberImageUris.map((address, index) => (
          <Avatar key={index} size={36} {...avatarPropsOf(address, needsPrivacyProtection)} />
        ))}
      </AvatarGroup>
    </View>
    <BlackText numberOfLines={1} style={styles.name} text={withPrivacyText(memberName)} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
});
