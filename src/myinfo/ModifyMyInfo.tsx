/*
 * Lists the entries for managing one's profile, addresses and payment, followed by the company
 * information. The address and payment rows first restore the saved selection in `UserStore` and
 * then navigate, passing along where the user came from.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { UserStore } from '../stores/UserStore';
import { ColorPalette } from '../ui/ColorPalette';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { ScreenScrollView } from '../ui/screens/ScreenScrollView';
import { AdDebugTools } from './AdDebugTools';
import { CompanyInfo } from './CompanyInfo';
import { MenuRow } from './MenuRow';

export const ModifyMyInfo = observer(function ModifyMyInfo() {
  const navigation = useAppNavigation();
  const openAddresses = () => {
    // Selects the saved address again, because checkout may have selected another address for a single order.
    UserStore.reselectSavedAddress();
    navigation.navigate('ShippingAddress', { origin: 'myInfo' });
  };
  // As with the addresses, the saved card is selected before the screen opens, so that the screen
  // starts from it.
  const openPayment = () => {
    UserStore.reselectSavedCard();
    navigation.navigate('Payment', { origin: 'myInfo' });
  };
  return (
    <View style={styles.screen}>
      <BasicHeader border title="내 정보 관리" />
      <ScreenScrollView>
        <MenuRow onPress={() => navigation.navigate('EditProfile')} text="내 프로필 수정" />
        <MenuRow onPress={openAddresses} text="배송지 관리" />
        <MenuRow onPress={openPayment} text="결제 수단" />
        <CompanyInfo />
        {UserStore.userInfo.isVesmaTeam && <AdDebugTools />}
      </ScreenScrollView>
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
