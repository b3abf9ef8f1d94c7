/*
 * Shows the share button of a product, or nothing if `useProductDetailShareHandler` finds it not
 * shareable. The same hook supplies the press handler.
 */
import { IconButton } from '../ui/buttons/IconButton';
import { productDetailShareButtonStyle } from './ProductDetailScreenNavbar';
import { useProductDetailShareHandler } from './useProductDetailShareHandler';

/**
 * Taking the prop types from the hook's parameters keeps both in step when the hook's signature
 * changes.
 */
type Arguments = Parameters<typeof useProductDetailShareHandler>;

interface Props {
  productRef: Arguments[0] & { readonly variantGroups: Arguments[1] };
  dealType?: string | null;
  enteringComponent?: string;
}

export function ProductDetailShareButton({ productRef, ...entry }: Props) {
  const { shareable, handlePressShareButton } = useProductDetailShareHandler(
    productRef,
    productRef.variantGroups,
    entry,
  );
  return (
    shareable && (
      <IconButton
        accessibilityLabel="공유"
        iconSize={28}
        onPress={handlePressShareButton}
        size={40}
        source="Share"
        style={productDetailShareButtonStyle}
      />
    )
  );
}
