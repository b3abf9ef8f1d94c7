/*
 * Opens a growing stack of product pages and checks which of them become empty and which of them
 * close. `Page` combines the wrapper, the keep-open flag and an unloadable area, and
 * `getShownTexts` reads the result from the oldest page to the newest. The steps share one stack,
 * so each expectation depends on the pages that the earlier steps left open.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { mainStack } from '../../navigation/mainStack';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { useRouteParams } from '../../navigation/useRouteParams';
import { UnloadableView, UnloadWhenBuried, useKeepOpenFlag } from './UnloadWhenBuried';

function Choice({ onSelect }: { onSelect: () => void }) {
  const { itemId } = useRouteParams('ProductDetailScreen');
  const keepOpenFlag = useKeepOpenFlag();
  const select = () => {
    // Changing the flag doesn't render anything. `UnloadWhenBuried` reads it later, in the effect
    // that decides whether to close the page.
    keepOpenFlag.shouldKeepOpen = true;
    onSelect();
  };
  return <Text onPress={select}>{`choose ${itemId}`}</Text>;
}

function Page() {
  const { itemId, teamDealId } = useRouteParams('ProductDetailScreen');
  // This state is outside the `UnloadableView`, so the choice survives while the text is
  // unmounted.
  const [isSelected, setIsSelected] = useState(false);
  return (
    <UnloadWhenBuried canBeReopened={!teamDealId}>
      <Choice onSelect={() => setIsSelected(true)} />
      <UnloadableView style={{ padding: 8 }} testID={`room ${itemId}`}>
        <Text>{`${itemId}${isSelected ? ' chosen' : ''}`}</Text>
      </UnloadableView>
    </UnloadWhenBuried>
  );
}

const getShownTexts = () =>
  screen
    .getAllByTestId(/^room/, { includeHiddenElements: true })
    .map((room) => (room.children.length ? room.findByType(Text).props.children : 'folded'));

test('unloads screens far below the top screen', async () => {
  await openScreen({ Home: null, ProductDetailScreen: Page }, 'ProductDetailScreen', {
    itemId: '0',
  });
  fireEvent.press(screen.getByText('choose 0'));
  // Supplies the height that page 0 has to keep once it is empty.
  fireEvent(screen.getByTestId('room 0'), 'layout', { nativeEvent: { layout: { height: 321 } } });
  for (const itemId of ['1', '2', '3', '4'])
    await act(async () => mainStack.push('ProductDetailScreen', { itemId }));
  // Page 0 has exactly four screens above it, which is still allowed.
  expect(getShownTexts()).toEqual(['0 chosen', '1', '2', '3', '4']);

  for (const itemId of ['5', '6'])
    await act(async () => mainStack.push('ProductDetailScreen', { itemId }));
  // Page 1 now has five screens above it and page 0 has six, so both are empty. Page 2 has four.
  expect(getShownTexts()).toEqual(['folded', 'folded', '2', '3', '4', '5', '6']);
  expect(screen.getByTestId('room 0', { includeHiddenElements: true })).toHaveStyle({
    height: 321,
  });

  await act(async () => navigationRef.goBack());
  expect(getShownTexts()).toEqual(['folded', '1', '2', '3', '4', '5']);
  // Closes several screens at once.
  await act(async () => mainStack.pop(5));
  expect(getShownTexts()).toEqual(['0 chosen']);

  // If more than ten pages are open, the oldest ones close. Page 0 stays open because an option is selected, and page 1
  // because of a team invitation.
  await act(async () => mainStack.push('ProductDetailScreen', { itemId: '1', teamDealId: 'of 1' }));
  for (let count = 2; count <= 12; count++)
    await act(async () => mainStack.push('ProductDetailScreen', { itemId: `${count}` }));
  // Pages 0 to 12 would be 13, which puts 0, 1 and 2 beyond the limit of ten. Only page 2 may
  // close, so 12 remain.
  expect(getShownTexts()).toHaveLength(12);
  await act(async () => mainStack.pop(9));
  // Removing pages 12 down to 4 uncovers page 3 and shows that page 2 is the one that closed.
  expect(getShownTexts()).toEqual(['0 chosen', '1', '3']);
});
