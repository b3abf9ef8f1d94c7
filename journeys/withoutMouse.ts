import type { CDPSession, Page } from '@playwright/test';
import { expect } from './test';

declare global {
  interface Window {
    /** What a screen reader was given to say. */
    said: string[];
  }
}

/** From here on the page keeps what it has a screen reader say, be it called or shown to it. */
export const listen = (page: Page, { isCalled = true } = {}) =>
  page.addInitScript((isKnown) => {
    window.said = [];
    const say = (text: string | null) => window.said.push(text ?? '');
    Object.assign(document, { ariaNotify: isKnown ? say : undefined });
    new MutationObserver((changes) => {
      for (const { target, addedNodes } of changes)
        if (target instanceof Element && target.matches('[aria-live]'))
          for (const { textContent } of addedNodes) say(textContent);
    }).observe(document, { childList: true, subtree: true });
  }, isCalled);
export const hears = (page: Page, text: string) =>
  expect.poll(() => page.evaluate(() => window.said)).toContain(text);

/** How somebody uses the shop who sees no mouse pointer, or nothing at all. */
export interface Hand {
  /** Finds the thing of this role and name, if need be in the group of that name, and presses it. */
  press(role: string, name: RegExp, group?: string): Promise<void>;
  write(name: RegExp, text: string): Promise<void>;
}

/** As many presses of the Tab key as somebody may be asked for. */
const patience = 60;

/** By the keyboard: whatever the Tab key does not reach is not there. */
export async function byKeyboard(page: Page): Promise<Hand> {
  const goTo = async (role: string, name: RegExp, group?: string) => {
    const place = group ? page.getByRole('radiogroup', { name: group }) : page;
    const wanted = place.getByRole(role as 'button', { name }).first();
    await expect(wanted).toBeVisible();
    const isReached = () => wanted.evaluate((element) => element === document.activeElement);
    // While something is still being done, a whole round may lead nowhere.
    await expect(async () => {
      for (let step = 0; step < patience; step++) {
        if (await isReached()) return;
        await page.keyboard.press('Tab');
      }
      throw new Error(`The Tab key does not lead to the ${role} ${name}`);
    }).toPass();
  };
  return {
    press: async (role, name, group) => {
      await goTo(role, name, group);
      await page.keyboard.press('Space');
    },
    write: async (name, text) => {
      await goTo('textbox', name);
      await page.keyboard.type(text);
    },
  };
}

type Tree = Awaited<ReturnType<typeof readTree>>;
const readTree = async (browser: CDPSession) =>
  (await browser.send('Accessibility.getFullAXTree')).nodes;

/** What a screen reader lets its user reach: the group, an open dialog, or else the whole page. */
function withinReach(tree: Tree, group?: string): Tree {
  const around = tree.findLast(({ name, properties }) =>
    group
      ? name?.value === group
      : properties?.some((each) => each.name === 'modal' && each.value.value),
  );
  if (!around) return group ? [] : tree;
  const byId = new Map(tree.map((node) => [node.nodeId, node]));
  const below = (node: Tree[number]): Tree => [
    node,
    ...(node.childIds ?? []).flatMap((id) => (byId.has(id) ? below(byId.get(id)!) : [])),
  ];
  return below(around);
}

/** By what the browser tells a screen reader, which can press things and write, and nothing else. */
export async function byTree(page: Page): Promise<Hand> {
  const browser = await page.context().newCDPSession(page);
  const act = async (action: 'click' | 'focus', role: string, name: RegExp, group?: string) => {
    // What is still being drawn may be drawn anew before it is pressed.
    await expect(async () => {
      const found = withinReach(await readTree(browser), group).find(
        (node) =>
          !node.ignored && node.role?.value === role && name.test(String(node.name?.value ?? '')),
      );
      expect(found, `the ${role} ${name}`).toBeDefined();
      const { object } = await browser.send('DOM.resolveNode', {
        backendNodeId: found!.backendDOMNodeId,
      });
      await browser.send('Runtime.callFunctionOn', {
        objectId: object.objectId,
        functionDeclaration: `function () { this.${action}() }`,
      });
    }).toPass();
  };
  return {
    press: (role, name, group) => act('click', role, name, group),
    write: async (name, text) => {
      await act('focus', 'textbox', name);
      await page.keyboard.insertText(text);
    },
  };
}
