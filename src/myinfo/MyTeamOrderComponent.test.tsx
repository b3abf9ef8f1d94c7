import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen } from '@testing-library/react-native';
import type { Order } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';
import { MyTeamOrderComponent } from './MyTeamOrderComponent';

const Stack = createNativeStackNavigator();

test('a large team lacks fewer friends than its shortened list of members says', async () => {
  const order = {
    status: 'team-gathering',
    itemInfo: { itemTitle: '제주 감귤' },
    teamDealInfo: {
      membersInfo: [{ userId: 'a' }],
      membersNum: 30,
      teamDealThreshold: 50,
      createdAt: new Date().toISOString(),
    },
  };
  OrderStore.setLoadedUserOrdersList([order as Order]);
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen component={MyTeamOrderComponent} name="MyInfo" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(await screen.findByText('20명')).toBeTruthy();
});
