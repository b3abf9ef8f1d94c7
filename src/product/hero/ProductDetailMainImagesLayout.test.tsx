/*
 * Checks that the gallery stays on its page when the window gets wider, by feeding window widths
 * through the safe area frame.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { SafeAreaFrameContext } from 'react-native-safe-area-context';
import { ProductDetailMainImagesLayout } from './ProductDetailMainImagesLayout';

test('keeps showing the same image when the user unfolds the phone', async () => {
  const renderAtWidth = (width: number) => (
    <SafeAreaFrameContext value={{ x: 0, y: 0, width, height: 800 }}>
      <ProductDetailMainImagesLayout totalCount={5}>{null}</ProductDetailMainImagesLayout>
    </SafeAreaFrameContext>
  );
  const { rerender } = render(renderAtWidth(360));
  const pictures = screen.UNSAFE_getByType(ScrollView);
  // With pages 360 wide, the offset 720 is page index 2, which the counter shows as 3.
  await act(() => fireEvent.scroll(pictures, { nativeEvent: { contentOffset: { x: 720 } } }));
  screen.getByText('3 / 5');
  const { scrollTo } = pictures.instance;
  rerender(renderAtWidth(768));
  // The same index on the wider page gives 2 × 768 = 1536. The jump isn't animated.
  await waitFor(() => expect(scrollTo).toHaveBeenCalledWith({ x: 1536, animated: false }));
});
