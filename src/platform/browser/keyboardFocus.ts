// Browser only: the keyboard goes where a screen reader goes.

const shop = document.getElementById('root')!;

/** Where the user was last in the shop, in each dialog, and in each screen that was covered, with all that is around. */
const lastFocusIn = new WeakMap<Element, HTMLElement[]>();

const getFocusArea = (element: Element) => element.closest('[aria-modal], #root');

document.addEventListener('focusin', ({ target }) => {
  const area = getFocusArea(target as Element);
  if (!area) return;
  const focusPath: HTMLElement[] = [];
  for (let each = target as HTMLElement | null; each; each = each.parentElement)
    focusPath.push(each);
  lastFocusIn.set(area, focusPath);
});
document.addEventListener('focusout', ({ target, relatedTarget }) => {
  const element = target as Element;
  const area = getFocusArea(element);
  // Whoever leaves a field by a touch beside it doesn't want to be led back. A waiting button is left against their will.
  if (!area || relatedTarget || element.matches(':disabled, [inert] *')) return;
  // Nor has anybody left what is just being taken away.
  queueMicrotask(() => {
    if (element.isConnected && lastFocusIn.get(area)?.[0] === element) lastFocusIn.delete(area);
  });
});

/**
 * Focuses the last focused element again. If it was removed, such as the button of a cancelled order or a deleted row, its
 * neighbour gets the focus.
 */
function restoreFocus(area: Element, changes: MutationRecord[]) {
  const focusPath = lastFocusIn.get(area) ?? [];
  const nearest = focusPath.find(({ isConnected }) => isConnected);
  if (nearest === focusPath[0]) nearest?.focus({ preventScroll: true });
  // Nothing is near to a screen that has closed: the one below has a place of its own.
  else if (nearest && !nearest.querySelector('[inert]')) {
    const removal = changes.find(({ removedNodes }) =>
      [...removedNodes].some((node) => focusPath.includes(node as HTMLElement)),
    );
    const neighbour = removal?.nextSibling ?? removal?.previousSibling;
    const targets = [...nearest.querySelectorAll<HTMLElement>('[tabindex="0"]')];
    const target = targets.find((each) => neighbour?.contains(each)) ?? targets[0];
    target?.focus({ preventScroll: true });
  }
}

function coverScreen(screen: HTMLElement) {
  screen.setAttribute('inert', '');
  const focusPath = lastFocusIn.get(shop);
  if (!focusPath || !screen.contains(focusPath[0]!)) return;
  lastFocusIn.set(screen, focusPath);
  // The screen that has come begins at its top. A page of a slide show is only followed by the next.
  if (screen.style.display === 'none') shop.focus({ preventScroll: true });
}

function uncoverScreen(screen: Element) {
  screen.removeAttribute('inert');
  const focusPath = lastFocusIn.get(screen);
  if (focusPath) lastFocusIn.set(shop, focusPath);
}

/** Only the highest dialog can be used. Whoever has lost their place is led back to it. */
function trapFocus(changes: MutationRecord[]) {
  const dialogs = [...document.querySelectorAll('[aria-modal]')];
  const topDialog = dialogs.at(-1);
  // With all that the toolkit puts around it: a lower dialog would take the focus back to there.
  for (const dialog of dialogs)
    dialog.closest('body > *')!.toggleAttribute('inert', dialog !== topDialog);
  const { activeElement } = document;
  // Whoever has put the focus somewhere meanwhile wants it there. What has become inert keeps it for a moment.
  if (
    [document.body, shop].includes(activeElement as HTMLElement) ||
    activeElement?.closest('[inert]')
  )
    restoreFocus(topDialog ?? shop, changes);
}

const hidden = '[aria-hidden="true"]';

// What is marked as hidden can still be reached by the keyboard, unless it is inert as well.
new MutationObserver((changes) => {
  for (const { attributeName, target, addedNodes } of changes) {
    if (attributeName === 'aria-hidden') {
      const screen = target as HTMLElement;
      if (!screen.matches(hidden)) uncoverScreen(screen);
      else if (!screen.hasAttribute('inert')) coverScreen(screen);
    }
    for (const node of addedNodes) {
      if (!(node instanceof HTMLElement)) continue;
      if (node.matches(hidden)) coverScreen(node);
      for (const hiddenElement of node.querySelectorAll<HTMLElement>(hidden))
        coverScreen(hiddenElement);
    }
  }
  // Dialogs come and go beside the shop.
  if (
    lastFocusIn.get(shop)?.[0]?.isConnected === false ||
    changes.some(({ attributeName, target }) => attributeName || target === document.body)
  )
    trapFocus(changes);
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
