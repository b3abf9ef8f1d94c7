import { renderHook } from '@testing-library/react-native';
import { GreetingStore } from '../stores/GreetingStore';
import { useGreeting, useGreetingPlace } from './useGreeting';

test('a greeting that nobody can draw any more lets the next one come, from its place in line as well', async () => {
  const drawn = renderHook(
    ({ canBeDrawn }: { canBeDrawn: boolean }) => useGreetingPlace('imageSheet', canBeDrawn),
    {
      initialProps: { canBeDrawn: true },
    },
  );
  const due = renderHook(({ isDue }: { isDue: boolean }) => useGreeting('quests', isDue), {
    initialProps: { isDue: true },
  });
  GreetingStore.offer('imageSheet');
  GreetingStore.offer('quests');
  GreetingStore.offer('adSheet');
  due.rerender({ isDue: false });
  expect(GreetingStore.shown).toBe('imageSheet');
  drawn.rerender({ canBeDrawn: false });
  expect(GreetingStore.shown).toBe('adSheet');
});
