import { screen } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { signInForTest } from '../stores/signInForTest';
import { VisitedItemHorizontalComponent } from './VisitedItemHorizontalComponent';

const backend = testBackend();

test('opens the tab with recently viewed products', async () => {
  await signInForTest(backend, { phoneNumber: '01088889999' });
  const MyInfo = () => <VisitedItemHorizontalComponent isViewable />;
  await openScreen({ MyInfo, MainBottomTabNavigator: null });
  await screen.findAllByText(/^[\d,]+원$/);
  await press('더 보기');
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({ screen: 'ItemOfUserScreen' });
});
