/*
 * Draws the band above the user's reviews, with the photo, the shortened name and two counts. The
 * name comes from `UserStore`, while the counts are requested from the backend and kept in local
 * state. A request starts when the screen gains focus and when `writtenCount` changes during
 * focus.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackendApis } from '../../net/BackendApis';
import { UserStore } from '../../stores/UserStore';
import { getProfilePhotoUri } from '../../stores/user/profilePhoto';
import { truncate } from '../../text/truncate';
import { Avatar } from '../../ui/pictures/Avatar';
import { avatarPropsOf } from '../../ui/pictures/avatarPropsOf';
import { TextAtom } from '../../ui/text/TextAtom';
import { WhiteText } from '../../ui/text/WhiteText';

interface Props {
  /**
   * Number of written reviews in the list, or `undefined` if loading failed. The header reloads its counts when this
   * number changes.
   */
  writtenCount: number | undefined;
}

export const MyReviewsHeader = observer(function MyReviewsHeader({ writtenCount }: Props) {
  // A missing or empty name is replaced by '고객' below, before it is shortened.
  const { userName } = UserStore.userInfo;
  // The dashes stay until the first successful answer, which is why the counts can also be text.
  const [counts, setCounts] = useState<{ reviews: number | string; likes: number | string }>({
    reviews: '-',
    likes: '-',
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new or deleted review changes the counts
  const load = useCallback(() => {
    BackendApis.loadUserReviewNum().then((response) => {
      // A failed request keeps the counts that are already shown. In a successful answer, a
      // missing count means 0.
      if (response?.status !== 200 || !response.data) return;
      const { reviews, likes } = response.data;
      setCounts({ reviews: reviews ?? 0, likes: likes ?? 0 });
    });
  }, [writtenCount]);
  // The effect runs again when `load` is a new function, so it must stay memoized. Otherwise, each
  // answer would cause a render, and each render another request.
  useFocusEffect(load);
  return (
    <View style={styles.band}>
      <Avatar size={64} {...avatarPropsOf(getProfilePhotoUri(), false, 64)} />
      <View style={styles.texts}>
        <WhiteText
          fontSize={18}
          fontWeight="bold"
          numberOfLines={1}
          text={`${truncate(userName || '고객', 7)} 님`}
        />
        <Count label="후기" unit="건" value={counts.reviews} />
        <Count label="도움" unit="명" value={counts.likes} />
      </View>
    </View>
  );
});

interface CountProps {
  label: string;
  value: number | string;
  unit: string;
}

const Count = ({ label, value, unit }: CountProps) => (
  <View style={styles.count}>
    <TextAtom color="#FFD004" fontSize={13} text={label} />
    <WhiteText fontSize={13} fontWeight="bold" text={value} />
    <WhiteText fontSize={13} text={unit} />
  </View>
);

const styles = StyleSheet.create({
  band: {
    minHeight: 95,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: 20,
    backgroundColor: '#424242',
  },
  texts: { maxWidth: '60%', gap: 4 },
  count: { flexDirection: 'row', gap: 4 },
});
