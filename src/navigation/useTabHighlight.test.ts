import { act, renderHook } from '@testing-library/react-native';
import * as frames from '../platform/afterNextFrame';
import { useTabHighlight } from './useTabHighlight';

test('highlights a tapped tab before it opens', async () => {
  let finishFrame = () => {};
  const frame = new Promise<void>((resolve) => (finishFrame = resolve));
  jest.spyOn(frames, 'afterNextFrame').mockReturnValue(frame);
  const { result, rerender } = await renderHook(useTabHighlight, { initialProps: 'home' });
  const open = jest.fn();
  await act(async () => void result.current.openAfterHighlight('wishes', open));
  expect(result.current.highlightedTab).toBe('wishes');
  expect(open).not.toHaveBeenCalled();

  await act(async () => finishFrame());
  expect(open).toHaveBeenCalled();
  await rerender('wishes');
  expect(result.current.highlightedTab).toBe('wishes');
  await rerender('home');
  expect(result.current.highlightedTab).toBe('home');
});
