import { render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { startTestBackend } from '../../backend/startTestBackend';
import { DeferredBundleStore } from './DeferredBundleStore';

let mockApp: ComponentType;
jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  registerRootComponent: (App: ComponentType) => {
    mockApp = App;
  },
}));
const mockFrame = { x: 0, y: 0, width: 390, height: 844 };
jest.mock('react-native-safe-area-context', () => ({
  ...jest.requireActual('react-native-safe-area-context'),
  initialWindowMetrics: { frame: mockFrame, insets: { top: 24, right: 0, bottom: 0, left: 0 } },
}));
// Makes lists tall enough to render several rows.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () =>
  jest.requireActual('../ui/lists/createListLayoutMock').createListLayoutMock(5000, 1000),
);

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => {
  // Hides the errors of requests that the app sends after the backend has closed.
  console.error = () => {};
  return backend.close();
});

// Jest compiles the whole app during the first test, which can take minutes.
jest.setTimeout(240_000);

test('the code of all deferred screens loads on Android', async () => {
  expect(Object.values(await DeferredBundleStore.load())).not.toContain(undefined);
});

test('starts on Android and shows products', async () => {
  require('./entry');
  const App = mockApp;
  await render(<App />);
  expect(await screen.findAllByTestId('product-card')).not.toHaveLength(0);
});
