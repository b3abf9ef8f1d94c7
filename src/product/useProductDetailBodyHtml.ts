/*
 * Builds the HTML of a product's detail section from the seller's HTML or, without it, from the
 * detail images. `bodyHtml` does the work as a plain function, and the hook reads the fragment and
 * rebuilds the string only when its data changes.
 */
import { useMemo } from 'react';
import { graphql, useFragment } from 'react-relay';
import { resize } from '../ui/pictures/resize';
import type {
  useProductDetailBodyHtml_Product$data,
  useProductDetailBodyHtml_Product$key,
} from './__generated__/useProductDetailBodyHtml_Product.graphql';

type Description = Omit<useProductDetailBodyHtml_Product$data, ' $fragmentType'>;

const characters: Record<string, string> = {
  '&': '&amp;',
  '"': '&quot;',
  '<': '&lt;',
  '>': '&gt;',
};
/**
 * Works in a single pass, so the ampersand of a replacement isn't escaped again: `a&b"` becomes
 * `a&amp;b&quot;`.
 */
const escaped = (text: string) => text.replace(/[&"<>]/g, (character) => characters[character]!);
/**
 * Escapes after resizing, so that characters which `resize` puts into the URL are covered too.
 */
const picture = (imageUrl: string) => `<img src="${escaped(resize(imageUrl))}">`;

// The styles come last, to override the seller's styles.
const style = `<style>
img { max-width: 100vw; height: auto !important; vertical-align: top }
* { user-select: none; -webkit-user-select: none; max-width: 100vw }
body, html { margin: 0; padding: 0; background: #f5f5f5 !important }
html { overflow: scroll !important }
</style>`;

/** Returns `undefined` if the seller has provided neither HTML nor detail images. */
export function bodyHtml({ detailHTML, detailImageUris, noticeImageUris }: Description) {
  // An empty string or list counts as missing, and a notice image alone isn't enough. This check
  // is also what makes `detailImageUris!` valid below. At most one notice image is used, and it
  // comes before the description.
  if (!detailHTML && !detailImageUris?.length) return undefined;
  return [
    '<meta name="viewport" content="width=device-width, initial-scale=1">',
    ...(noticeImageUris ?? []).slice(0, 1).map(picture),
    ...(detailHTML ? [detailHTML] : detailImageUris!.map(picture)),
    style,
  ].join('\n');
}

export function useProductDetailBodyHtml(
  productRef: useProductDetailBodyHtml_Product$key | null | undefined,
) {
  const description = useFragment(
    graphql`
      fragment useProductDetailBodyHtml_Product on Product {
        detailHTML
        detailImageUris
        noticeImageUris
      }
    `,
    productRef,
  );
  // A missing product gives a missing description, which `&&` returns as it is, so the result can
  // be null as well as undefined.
  return useMemo(() => description && bodyHtml(description), [description]);
}
