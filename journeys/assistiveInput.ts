import type { CDPSession, Page } from '@playwright/test';
import { expect } from './test';

declare global {
  interface Window {
    /** What a screen reader was given to say. */
    announcements: string[];
  }
}

/** From here on the page keeps what it has a screen reader say, be it called or shown to it. */
export const recordAnnouncements = (page: Page, { isCalled: hasAriaNotify = true } = {}) =>
  page.addInitScript((hasAriaNotify) => {
    window.announcements = [];
    const announce = (text: string | null) => window.announcements.push(text ?? '');
    Object.assign(document, { ariaNotify: hasAriaNotify ? announce : undefined });
    new MutationObserver((changes) => {
      for (const { target, addedNodes } of changes)
        if (target instanceof Element && target.matches('[aria-live]'))
          for (const { textContent } of addedNodes) announce(textContent);
    }).observe(document, { childList: true, subtree: true });
  }, hasAriaNotify);
export const expectAnnounced = (page: Page, text: string) =>
  expect.poll(() => page.evaluate(() => window.announcements)).toContain(text);

/** How somebody uses the shop who sees no mouse pointer, or nothing at all. */
export interface InputMethod {
  /** Finds the thing of this role and name, if need be in the group of that name, and presses it. */
  press(role: string, name: RegExp, group?: string): Promise<void>;
  write(name: RegExp, text: string): Promise<void>;
}

/** As many presses of the Tab key as somebody may be asked for. */
const maxTabPresses = 60;

/** By the keyboard: whatever the Tab key does not reach is not there. */
export async function createKeyboard(page: Page): Promise<InputMethod> {
  const focusElement = async (role: string, name: RegExp, group?: string) => {
    const container = group ? page.getByRole('radiogroup', { name: group }) : page;
    const target = container.getByRole(role as 'button', { name }).first();
    await expect(target).toBeVisible();
    const isFocused = () => target.evaluate((element) => element === document.activeElement);
    // While something is still being done, a whole round may lead nowhere.
    await expect(async () => {
      for (let step = 0; step < maxTabPresses; step++) {
        if (await isFocused()) return;
        await page.keyboard.press('Tab');
      }
      throw new Error(`The Tab key does not lead to the ${role} ${name}`);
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

/** What a screen reader lets its user reach: the group, an open dialog, or else the whole page. */
function getReachableNodes(tree: Tree, group?: string): Tree {
  const container = tree.findLast(({ name, properties }) =>
    group
      ? name?.value === group
      : properties?.some((each) => each.name === 'modal' && each.value.value),
  );
  if (!container) return group ? [] : tree;
  const byId = new Map(tree.map((node) => [node.nodeId, node]));
  const getSubtree = (node: Tree[number]): Tree => [
    node,
    ...(node.childIds ?? []).flatMap((id) => (byId.has(id) ? getSubtree(byId.get(id)!) : [])),
  ];
  return getSubtree(container);
}

/** By what the browser tells a screen reader, which can press things and write, and nothing else. */
export async function createScreenReader(page: Page): Promise<InputMethod> {
  const session = await page.context().newCDPSession(page);
  const performAction = async (
    action: 'click' | 'focus',
    role: string,
    name: RegExp,
    group?: string,
  ) => {
    // What is still being drawn may be drawn anew before it is pressed.
    await expect(async () => {
      const match = getReachableNodes(await readTree(session), group).find(
        (node) =>
          !node.ignored && node.role?.value === role && name.test(String(node.name?.value ?? '')),
      );
      expect(match, `the ${role} ${name}`).toBeDefined();
      const { object } = await session.send('DOM.resolveNode', {
        backendNodeId: match!.backendDOMNodeId,
      });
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
      await page.keyboard.insertText(text);
    },
  };
}
