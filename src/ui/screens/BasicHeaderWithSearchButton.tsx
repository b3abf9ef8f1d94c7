/*
 * Adds a search button, which opens `SearchScreen`, to the right side of a `BasicHeader`.
 */
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { HeaderButton } from '../buttons/HeaderButton';
import { BasicHeader } from './BasicHeader';

interface Props {
  title: string;
  border?: boolean;
  back?: boolean;
  /** Replaces the default action of the back button. Also hides the search button. */
  onPressBack?: () => void;
}

export function BasicHeaderWithSearchButton(props: Props) {
  const navigation = useAppNavigation();
  // With `onPressBack`, `rightComponent` is `false`, which `BasicHeader` treats as empty, so the
  // cart button moves to the edge.
  return (
    <BasicHeader
      {...props}
      rightComponent={
        !props.onPressBack && (
          <HeaderButton
            accessibilityLabel="검색"
            onPress={() => navigation.navigate('SearchScreen')}
            source="Search"
          />
        )
      }
    />
  );
}
