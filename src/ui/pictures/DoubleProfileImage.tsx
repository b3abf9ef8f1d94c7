import { StyleSheet, View } from 'react-native';
import { withPrivacyText } from '../../text/withPrivacyText';
import { ColorPalette } from '../ColorPalette';
import { BlackText } from '../text/BlackText';
import { Avatar } from './Avatar';
import { avatarPropsOf } from './avatarPropsOf';

interface Member {
  userId?: string;
  userImageUri?: string | null;
  userName?: string | null;
}

interface Props {
  membersInfo: readonly Member[];
  size: number;
  teamDealThreshold?: number;
  /** Whether to show the first member's name. */
  names?: boolean;
  borderWidth?: number;
  needsPrivacyProtection?: boolean;
}

export function DoubleProfileImage({
  membersInfo,
  size,
  teamDealThreshold = 2,
  names = false,
  borderWidth = 2,
  needsPrivacyProtection = false,
}: Props) {
  return (
    <View style={styles.row}>
      {membersInfo.slice(0, 2).map((member, index) => (
        <View
          key={member.userId ?? index}
          style={{
            zIndex: -index,
            marginLeft: index ? -size / 2 : 0,
            borderWidth,
            borderColor: ColorPalette.white,
            borderRadius: size / 2 + borderWidth,
          }}
        >
          <Avatar
            {...avatarPropsOf(member.userImageUri, needsPrivacyProtection, size)}
            size={size}
            style={styles.picture}
          />
        </View>
      ))}
      {names && (
        <View style={[styles.row, styles.names]}>
          <BlackText
            numberOfLines={1}
            style={styles.name}
            text={withPrivacyText(membersInfo[0]?.userName)}
          />
          {membersInfo.length > 1 && (
            <BlackText numberOfLines={1} text={`(${membersInfo.length}/${teamDealThreshold}명)`} />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  picture: { borderWidth: 0.5, borderColor: ColorPalette.border },
  names: { maxWidth: 92, paddingLeft: 8 },
  name: { maxWidth: 38 },
});
