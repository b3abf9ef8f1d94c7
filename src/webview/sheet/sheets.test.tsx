import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { openGlobalBottomSheet } from '../openGlobalBottomSheet';
import { GlobalWebViewBottomSheet } from './GlobalWebViewBottomSheet';
import { NaverWebViewBottomSheet } from './NaverWebViewBottomSheet';

const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const frame = { x: 0, y: 0, width: 390, height: 844 };
const url = 'https://shop.example/';
test.each([
  ['one that can be dragged', GlobalWebViewBottomSheet, { url }],
  ['one of a fixed height', GlobalWebViewBottomSheet, { url, isFrom: 'bottomSheet' }],
  ['a flow of pages', GlobalWebViewBottomSheet, { urls: [url], isFrom: 'cartBottomSheet' }],
  ['the search in an outside shop', NaverWebViewBottomSheet, { url, mode: 'naverSearch' }],
])('the keyboard covers no field of a page in a sheet: %s', (_name, Sheet, request) => {
  openGlobalBottomSheet(request);
  render(
    <SafeAreaProvider initialMetrics={{ insets, frame }}>
      <Sheet />
    </SafeAreaProvider>,
  );
  expect(JSON.stringify(screen.toJSON())).not.toContain('"paddingBottom":280');
  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { height: 280 } }));
  expect(JSON.stringify(screen.toJSON())).toContain('"paddingBottom":280');
});
