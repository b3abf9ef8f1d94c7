import { StyleSheet } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BasicHeader } from './BasicHeader';
import { ImageManager } from './ImageManager';
import { Touchable } from './Touchable';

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
          <Touchable
            accessibilityLabel="검색"
            onPress={() => navigation.navigate('SearchScreen')}
            style={styles.search}
          >
            <ImageManager size={30} source="Search" />
          </Touchable>
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  search: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
