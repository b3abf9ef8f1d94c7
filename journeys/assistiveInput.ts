/*
 * Operates the app the way assistive technology does. The keyboard and the screen reader both
 * implement `InputMethod`, so the same journey can run with either: one walks through the page by
 * Tab, the other finds elements in the accessibility tree and acts on them through a DevTools
 * session. Announcements are separate: a script collects them in `window.announcements`, and
 * `expectAnnounced` polls that list.
 */
import type { CDPSession, Page } from '@playwright/test';
import { expect } from './test';

declare global {
  interface Window {
    announcements: string[];
  }
}

/** Records what the app announces to screen readers, by `ariaNotify` or in a live region. */
export const recordAnnouncements = (page: Page, { hasAriaNotify = true } = {}) =>
  page.addInitScript((hasAriaNotify) => {
    // Runs on each page load, so a navigation starts a new list.
    window.announcements = [];
    const announce = (text: string | null) => window.announcements.push(text ?? '');
    // Defines the property on the document itself, where it hides a native one. With `undefined`,
    // code that tests the value finds no support.
    Object.assign(document, { ariaNotify: hasAriaNotify ? announce : undefined });
    // Observes the document, because the body doesn't exist yet. Only nodes added directly to a
    // live region count, so a change within an existing text node isn't recorded.
    new MutationObserver((changes) => {
      for (const { target, addedNodes } of changes)
        if (target instanceof Element && target.matches('[aria-live]'))
          for (const { textContent } of addedNodes) announce(textContent);
    }).observe(document, { childList: true, subtree: true });
  }, hasAriaNotify);
export const expectAnnounced = (page: Page, text: string) =>
  expect.poll(() => page.evaluate(() => window.announcements)).toContain(text);

export interface InputMethod {
  /** `group` limits the search to the group with this name. */
  press(role: string, name: RegExp, group?: string): Promise<void>;
  write(name: RegExp, text: string): Promise<void>;
}

const maxTabPresses = 60;

/** Reaches elements by the Tab key only. */
export async function createKeyboard(page: Page): Promise<InputMethod> {
  const focusElement = async (role: string, name: RegExp, group?: string) => {
    const container = group ? page.getByRole('radiogroup', { name: group }) : page;
    const target = container.getByRole(role as 'button', { name }).first();
    await expect(target).toBeVisible();
    const isFocused = () => target.evaluate((element) => element === document.activeElement);
    // Retries, because the page may still be updating.
    await expect(async () => {
      for (let step = 0; step < maxTabPresses; step++) {
        // Checks before pressing, so an element that already has the focus needs no Tab. A further
        // attempt continues from wherever the focus ended up.
        if (await isFocused()) return;
        await page.keyboard.press('Tab');
      }
      throw new Error(`The Tab key does not reach the ${role} ${name}`);
    }).toPass();
  };
  return {
    press: async (role, name, group) => {
      await focusElement(role, name, group);
      await page.keyboard.press('Space');
    },
    write: async (name, text) => {
      await focusElement('textbox', name);
      await page.keyboard.type(text);
    },
  };
}

type Tree = Awaited<ReturnType<typeof readTree>>;
const readTree = async (session: CDPSession) =>
  (await session.send('Accessibility.getFullAXTree')).nodes;

/** Returns the nodes of `group`, or of the open dialog, or else of the whole page. */
function getReachableNodes(tree: Tree, group?: string): Tree {
  // The last match wins, so with several open modals the one latest in the tree is used.
  const container = tree.findLast(({ name, properties }) =>
    group
      ? name?.value === group
      : properties?.some((each) => each.name === 'modal' && each.value.value),
  );
  // A missing group yields no nodes, which makes the caller retry instead of pressing an element
  // of the same name elsewhere.
  if (!container) return group ? [] : tree;
  const byId = new Map(tree.map((node) => [node.nodeId, node]));
  const getSubtree = (node: Tree[number]): Tree => [
    node,
    ...(node.childIds ?? []).flatMap((id) => (byId.has(id) ? getSubtree(byId.get(id)!) : [])),
  ];
  return getSubtree(container);
}

/** Finds elements only in the accessibility tree, as a screen reader does. */
export async function createScreenReader(page: Page): Promise<InputMethod> {
  const session = await page.context().newCDPSession(page);
  const performAction = async (
    action: 'click' | 'focus',
    role: string,
    name: RegExp,
    group?: string,
  ) => {
    // Retries, because a re-render may replace the element before it is activated.
    await expect(async () => {
      // Reads the tree anew in each attempt, because an earlier one may describe elements that are
      // gone.
      const match = getReachableNodes(await readTree(session), group).find(
        (node) =>
          !node.ignored && node.role?.value === role && name.test(String(node.name?.value ?? '')),
      );
      expect(match, `the ${role} ${name}`).toBeDefined();
      const { object } = await session.send('DOM.resolveNode', {
        backendNodeId: match!.backendDOMNodeId,
      });
      // Calls the method on the element itself, so its position and anything that covers it play
      // no role.
      await session.send('Runtime.callFunctionOn', {
        objectId: object.objectId,
        functionDeclaration: `function () { this.${action}() }`,
      });
    }).toPass();
  };
  return {
    press: (role, name, group) => performAction('click', role, name, group),
    write: async (name, text) => {
      await performAction('focus', 'textbox', name);
      // Inserts the text in one go, without key events for its characters.
      await page.keyboard.insertText(text);
    },
  };
}
