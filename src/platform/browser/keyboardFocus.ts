// Browser only: keeps the keyboard focus on the current screen or dialog.

const shop = document.getElementById('root')!;

/** The last focused element and its parents, for the app, each dialog and each covered screen. */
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
  // Forgets the element only if the user taps outside it. An element that was disabled or covered gets the focus back.
  if (!area || relatedTarget || element.matches(':disabled, [inert] *')) return;
  // A removed element isn't forgotten. The element is still connected during this event, so the check runs a moment
  // later.
  queueMicrotask(() => {
    if (element.isConnected && lastFocusIn.get(area)?.[0] === element) lastFocusIn.delete(area);
  });
});

/** Focuses the last focused element again. If that element was removed, focuses an element nearby. */
function restoreFocus(area: Element, changes: MutationRecord[]) {
  const focusPath = lastFocusIn.get(area) ?? [];
  const nearest = focusPath.find(({ isConnected }) => isConnected);
  if (nearest === focusPath[0]) nearest?.focus({ preventScroll: true });
  // If a whole screen has closed, no element nearby is focused, because the screen below has its own last focused
  // element.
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
  // Moves the focus to the top of the new screen. A carousel covers its other slides without `display: none`, so it
  // doesn't move the focus.
  if (screen.style.display === 'none') shop.focus({ preventScroll: true });
}

function uncoverScreen(screen: Element) {
  screen.removeAttribute('inert');
  const focusPath = lastFocusIn.get(screen);
  if (focusPath) lastFocusIn.set(shop, focusPath);
}

/** Makes all dialogs except the topmost one inert, and restores a lost focus. */
function trapFocus(changes: MutationRecord[]) {
  const dialogs = [...document.querySelectorAll('[aria-modal]')];
  const topDialog = dialogs.at(-1);
  // Includes react-native-web's focus trap around each dialog, because the trap would move the focus back into a
  // covered dialog.
  for (const dialog of dialogs)
    dialog.closest('body > *')!.toggleAttribute('inert', dialog !== topDialog);
  const { activeElement } = document;
  // Restores the focus only if it was lost. An element that has become inert may keep the focus for a moment, but
  // counts as lost.
  if (
    [document.body, shop].includes(activeElement as HTMLElement) ||
    activeElement?.closest('[inert]')
  )
    restoreFocus(topDialog ?? shop, changes);
}

const hidden = '[aria-hidden="true"]';

// The keyboard still reaches elements with `aria-hidden`, so they become `inert` as well.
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
  // A change of the body's children means that a dialog has opened or closed.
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

// In react-native-web, the space key works only for buttons. This adds checkboxes, radio buttons and tabs.
document.addEventListener('keydown', (event) => {
  const { key, target } = event;
  if (key !== ' ' || !(target instanceof HTMLElement)) return;
  if (!target.matches('[role="checkbox"], [role="radio"], [role="tab"]')) return;
  // Prevents the space key from scrolling the page.
  event.preventDefault();
  target.click();
});
