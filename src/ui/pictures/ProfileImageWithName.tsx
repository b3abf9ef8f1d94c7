import { type DimensionValue, StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ColorPalette';
import { BlackText } from '../text/BlackText';
import { GrayText } from '../text/GrayText';
import { WhiteText } from '../text/WhiteText';
import { Avatar } from './Avatar';
import { avatarPropsOf } from './avatarPropsOf';

interface Props {
  userImageUri?: string | null;
  userName?: string;
  phoneNumber?: string;
  vertical?: boolean;
  small?: boolean;
  big?: boolean;
  maxWidth?: DimensionValue;
  needsPrivacyProtection?: boolean;
  /** Only for the "big" layout. */
  myFriends?: readonly unknown[];
  myReviews?: readonly unknown[];
  giftcard?: boolean;
  isAnonymous?: boolean;
  characteristicItem?: { isReviewExperienceItem?: boolean | null } | null;
  /** The phone number is shown only if this is "FriendsFeed". */
  isFrom?: string;
}

const layouts = {
  small: { picture: 24, corner: 12, gap: 8, name: 14 },
  vertical: { picture: 40, corner: 20, gap: 8, name: 14 },
  big: { picture: 100, corner: 50, gap: 24, name: 24 },
  giftcard: { picture: 24, corner: 12, gap: 6, name: 14 },
  friendsFeed: { picture: 44, corner: 16, gap: 12, name: 14 },
  standard: { picture: 32, corner: 16, gap: 12, name: 14 },
};

function chooseLayout(props: Props): keyof typeof layouts {
  if (props.small) return 'small';
  if (props.vertical) return 'vertical';
  if (props.big) return 'big';
  if (props.giftcard) return 'giftcard';
  return props.isFrom === 'FriendsFeed' ? 'friendsFeed' : 'standard';
}

/** Leaves out counts of 0 and those that aren't loaded. */
const countsText = ({ myFriends, myReviews }: Props) =>
  [
    myFriends?.length && `친구  ${myFriends.length}명`,
    myReviews?.length && `리뷰  ${myReviews.length}개`,
  ]
    .filter(Boolean)
    .join('   ');

export function ProfileImageWithName(props: Props) {
  const layout = chooseLayout(props);
  const { picture, corner, gap, name } = layouts[layout];
  const hasMaxWidth = layout === 'friendsFeed' || layout === 'standard';
  const isHidden = props.isAnonymous || props.needsPrivacyProtection;
  return (
    <View
      style={[
        layout === 'vertical' ? styles.column : styles.row,
        layout === 'big' && styles.big,
        { gap },
        hasMaxWidth && { maxWidth: props.maxWidth },
      ]}
    >
      <Avatar
        {...avatarPropsOf(props.userImageUri, isHidden, picture)}
        borderRadius={corner}
        size={picture}
        style={styles.picture}
      />
      <View style={[styles.texts, layout === 'big' && styles.bigTexts]}>
        <BlackText
          fontSize={name}
          fontWeight={layout === 'small' ? 'bold' : 'normal'}
          numberOfLines={1}
          text={props.userName}
        />
        {layout === 'friendsFeed' && (
          <GrayText fontSize={12} numberOfLines={1} text={props.phoneNumber} />
        )}
        {layout === 'big' && <BlackText style={styles.counts} text={countsText(props)} />}
      </View>
      {layout === 'small' && props.characteristicItem?.isReviewExperienceItem === true && (
        <View style={styles.reviewExperience}>
          <WhiteText fontSize={12} text="후기체험단" />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  column: { alignItems: 'center', maxWidth: '100%' },
  big: { paddingTop: 24, paddingHorizontal: 24 },
  picture: { borderWidth: 0.5, borderColor: ColorPalette.line },
  texts: { flexShrink: 1, maxWidth: '100%' },
  bigTexts: { flex: 1, justifyContent: 'center' },
  counts: { marginTop: 16 },
  reviewExperience: {
    marginLeft: -4,
    paddingHorizontal: 4,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: ColorPalette.ink,
  },
});
