// Browser only: the keyboard goes where a screen reader goes.

/** What had the focus when a screen was covered. */
const focusOf = new WeakMap<Element, HTMLElement>();

function cover(screen: Element) {
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && screen.contains(focused)) focusOf.set(screen, focused);
  screen.setAttribute('inert', '');
}

function uncover(screen: Element) {
  screen.removeAttribute('inert');
  // Whoever has put the focus somewhere meanwhile wants it there.
  if (document.activeElement === document.body) focusOf.get(screen)?.focus({ preventScroll: true });
  focusOf.delete(screen);
}

const hidden = '[aria-hidden="true"]';

// What is marked as hidden can still be reached by the keyboard, unless it is inert as well.
new MutationObserver((changes) => {
  for (const { type, target, addedNodes } of changes) {
    if (type === 'attributes') {
      const screen = target as Element;
      if (!screen.matches(hidden)) uncover(screen);
      else if (!screen.hasAttribute('inert')) cover(screen);
    }
    for (const node of addedNodes) {
      if (!(node instanceof Element)) continue;
      if (node.matches(hidden)) cover(node);
      for (const inside of node.querySelectorAll(hidden)) cover(inside);
    }
  }
}).observe(document, {
  attributeFilter: ['aria-hidden'],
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
