import { useAppNavigation } from '../navigation/useAppNavigation';
import { BasicHeader } from './BasicHeader';
import { HeaderButton } from './HeaderButton';

interface Props {
  title: string;
  border?: boolean;
  back?: boolean;
  /** Takes the back button over. From such a screen nobody goes on searching. */
  onPressBack?: () => void;
}

/** The top bar of a screen from which people go on searching. */
export function BasicHeaderWithSearchButton(props: Props) {
  const navigation = useAppNavigation();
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
