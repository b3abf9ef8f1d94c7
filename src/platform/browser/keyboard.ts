// Browser only: the keyboard goes where a screen reader goes.

const shop = document.getElementById('root')!;

/** Where the user was last in the shop, in each dialog, and in each screen that was covered. */
const placeIn = new WeakMap<Element, HTMLElement>();

const areaOf = (element: Element) => element.closest('[aria-modal], #root');

document.addEventListener('focusin', ({ target }) => {
  const area = areaOf(target as Element);
  if (area) placeIn.set(area, target as HTMLElement);
});
document.addEventListener('focusout', ({ target, relatedTarget }) => {
  const left = target as Element;
  const area = areaOf(left);
  // Whoever leaves a field by a touch beside it doesn't want to be led back. A waiting button is left against their will.
  if (area && !relatedTarget && !left.matches(':disabled, [inert] *')) placeIn.delete(area);
});

function cover(screen: HTMLElement) {
  screen.setAttribute('inert', '');
  const place = placeIn.get(shop);
  if (!place || !screen.contains(place)) return;
  placeIn.set(screen, place);
  // The screen that has come begins at its top. A page of a slide show is only followed by the next.
  if (screen.style.display === 'none') shop.focus({ preventScroll: true });
}

function uncover(screen: Element) {
  screen.removeAttribute('inert');
  const place = placeIn.get(screen);
  if (place) placeIn.set(shop, place);
}

/** Only the highest dialog can be used. Whoever has lost their place is led back to it. */
function lead() {
  const dialogs = [...document.querySelectorAll('[aria-modal]')];
  const highest = dialogs.at(-1);
  // With all that the toolkit puts around it: a lower dialog would take the focus back to there.
  for (const dialog of dialogs)
    dialog.closest('body > *')!.toggleAttribute('inert', dialog !== highest);
  const { activeElement } = document;
  // Whoever has put the focus somewhere meanwhile wants it there. What has become inert keeps it for a moment.
  if (
    [document.body, shop].includes(activeElement as HTMLElement) ||
    activeElement?.closest('[inert]')
  )
    placeIn.get(highest ?? shop)?.focus({ preventScroll: true });
}

const hidden = '[aria-hidden="true"]';

// What is marked as hidden can still be reached by the keyboard, unless it is inert as well.
new MutationObserver((changes) => {
  for (const { attributeName, target, addedNodes } of changes) {
    if (attributeName === 'aria-hidden') {
      const screen = target as HTMLElement;
      if (!screen.matches(hidden)) uncover(screen);
      else if (!screen.hasAttribute('inert')) cover(screen);
    }
    for (const node of addedNodes) {
      if (!(node instanceof HTMLElement)) continue;
      if (node.matches(hidden)) cover(node);
      for (const inside of node.querySelectorAll<HTMLElement>(hidden)) cover(inside);
    }
  }
  // Dialogs come and go beside the shop.
  if (changes.some(({ attributeName, target }) => attributeName || target === document.body))
    lead();
}).observe(document, {
  attributeFilter: ['aria-hidden', 'disabled'],
  childList: true,
  subtree: true,
});

// The toolkit lets the space key press buttons alone.
document.addEventListener('keydown', (event) => {
  const { key, target } = event;
  if (key !== ' ' || !(target instanceof HTMLElement)) return;
  if (!target.matches('[role="checkbox"], [role="radio"], [role="tab"]')) return;
  // It would scroll the page.
  event.preventDefault();
  target.click();
});
