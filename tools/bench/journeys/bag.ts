/*
 * Sets up a bag of 500 goods and hands its steps to `onPhone`, which makes one journey of
 * scrolling through it and one of opening it. The steps work inside the page, so each fetches its
 * modules from `myrequireObj` and the client's imports give only types. Scrolling relies on the
 * tab that opening leaves on screen.
 */
import type { boot } from '../../../src/framework/boot';
import type * as Framework from '../../../src/framework/FW';
import type * as Client from '../../../src/script/Game';
import type * as Kit from '../../../src/uikit';
import * as onPhone from '../onPhone';

// In the page
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;

/** The veteran has fewer kinds of things: some come several times. */
function prepare(): void {
  const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
  const { ModelItem } = Game.ModelMgr;
  const special = ModelItem.getUsefulTlCmdItem().filter(({ refId }) => ModelItem.isHeldBy(0, refId));
  // Of three kinds, entry 3 is the first one again, the very same object. At least one is needed:
  // with none, the index is NaN and the entries are undefined.
  const goods = Array.from({ length: 500 }, (_, i) => special[i % special.length]!);
  // Each caller gets a list of its own, so sorting or cutting it leaves the 500 as they are.
  ModelItem.getTlCmdItem = () => goods.slice();
}

async function open(): Promise<void> {
  const { FW } = myrequireObj.modules['framework/FW']!.exports as typeof Framework;
  const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
  await (await Game.CtrlMgr.getCtrlBag())!.showPanelBag(0);
  while (!FW.GamePanelMgr.getRunningGamePanel()?.getRunningGameTab()) await new Promise(requestAnimationFrame);
  // Callbacks run before their frame is painted; one more lets the frame with the tab finish.
  await new Promise(requestAnimationFrame);
}

async function scroll(frames: number): Promise<void> {
  const { FW } = myrequireObj.modules['framework/FW']!.exports as typeof Framework;
  const view = FW.GamePanelMgr.getRunningGamePanel()!.getRunningGameTab()!.com as Kit.ViewAt<'ui://bag/组件_背包_列表'>;
  const pane = view.tm('列表_道具').scrollPane!;
  pane.scrollTop();
  for (let i = 0; i < frames; i++) {
    // A quick flick
    pane.scrollY += 60;
    await new Promise(requestAnimationFrame);
  }
}

const screen = { what: 'a bag of 500 goods', prepare, open };

export const journey = onPhone.scrolling(screen, scroll);
export const opening = onPhone.opening(screen);
