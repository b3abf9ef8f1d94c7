// Browser only: keeps the keyboard focus on the current screen or dialog.

const shop = document.getElementById('root')!;

/** The last focused element of each dialog or screen, followed by the element's parents. */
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
  // Remembers elements that lost the focus because they were disabled or covered.
  if (!area || relatedTarget || element.matches(':disabled, [inert] *')) return;
  // Waits, because a removed element is still in the document during this event.
  queueMicrotask(() => {
    if (element.isConnected && lastFocusIn.get(area)?.[0] === element) lastFocusIn.delete(area);
  });
});

/** Restores the focus. If the last focused element was removed, focuses an element nearby. */
function restoreFocus(area: Element, changes: MutationRecord[]) {
  const focusPath = lastFocusIn.get(area) ?? [];
  const nearest = focusPath.find(({ isConnected }) => isConnected);
  if (nearest === focusPath[0]) nearest?.focus({ preventScroll: true });
  // Doesn't move the focus after a whole screen has closed, because the screen below remembers its own focus.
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
  // Moves the focus away from covered screens (`display: none`), but not from hidden slides of a carousel.
  if (screen.style.display === 'none') shop.focus({ preventScroll: true });
}

function uncoverScreen(screen: Element) {
  screen.removeAttribute('inert');
  const focusPath = lastFocusIn.get(screen);
  if (focusPath) lastFocusIn.set(shop, focusPath);
}

/** Sets `inert` on all dialogs except the topmost one, and restores a lost focus. */
function trapFocus(changes: MutationRecord[]) {
  const dialogs = [...document.querySelectorAll('[aria-modal]')];
  const topDialog = dialogs.at(-1);
  // `inert` belongs on the outermost element, because react-native-web adds focusable elements around a dialog.
  for (const dialog of dialogs)
    dialog.closest('body > *')!.toggleAttribute('inert', dialog !== topDialog);
  const { activeElement } = document;
  // Restores the focus if it is on no element, or on a covered one.
  if (
    [document.body, shop].includes(activeElement as HTMLElement) ||
    activeElement?.closest('[inert]')
  )
    restoreFocus(topDialog ?? shop, changes);
}

const hidden = '[aria-hidden="true"]';

// Sets `inert` on elements with `aria-hidden`, because the Tab key would still reach them.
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
  // `target === document.body` means that a dialog has opened or closed.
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

// Lets the space key press checkboxes, radio buttons and tabs. react-native-web supports this only for buttons.
document.addEventListener('keydown', (event) => {
  const { key, target } = event;
  if (key !== ' ' || !(target instanceof HTMLElement)) return;
  if (!target.matches('[role="checkbox"], [role="radio"], [role="tab"]')) return;
  // Prevents the space key from scrolling the page.
  event.preventDefault();
  target.click();
});
