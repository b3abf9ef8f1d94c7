// Browser only: the keyboard goes where a screen reader goes.

const shop = document.getElementById('root')!;

/** Where the user was last, dialogs apart. */
let place: HTMLElement | undefined;

document.addEventListener('focusin', ({ target }) => {
  if (shop.contains(target as Node)) place = target as HTMLElement;
});
document.addEventListener('focusout', ({ target, relatedTarget }) => {
  // Whoever leaves a field by a touch beside it doesn't want to be led back. A waiting button is left against their will.
  if (target === place && !relatedTarget && !place!.matches(':disabled, [inert] *'))
    place = undefined;
});

/** Where the user was when a screen was covered. */
const placeOf = new WeakMap<Element, HTMLElement>();

function cover(screen: HTMLElement) {
  screen.setAttribute('inert', '');
  if (!place || !screen.contains(place)) return;
  placeOf.set(screen, place);
  // The screen that has come begins at its top. A page of a slide show is only followed by the next.
  if (screen.style.display === 'none') shop.focus({ preventScroll: true });
}

function uncover(screen: Element) {
  screen.removeAttribute('inert');
  place = placeOf.get(screen) ?? place;
  placeOf.delete(screen);
}

const hidden = '[aria-hidden="true"]';

// What is marked as hidden can still be reached by the keyboard, unless it is inert as well.
new MutationObserver((changes) => {
  let mayReturn = false;
  for (const { attributeName, target, addedNodes, removedNodes } of changes) {
    if (attributeName) mayReturn = true;
    // A dialog has gone.
    else if (target === document.body && removedNodes.length) mayReturn = true;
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
  // Whoever has put the focus somewhere meanwhile wants it there.
  if (mayReturn && [document.body, shop].includes(document.activeElement as HTMLElement))
    place?.focus({ preventScroll: true });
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
