import type { GamePanel } from '../../src/framework/gsm/GamePanel';
import type { GamePanelMgr, PanelClass } from '../../src/framework/gsm/GamePanelMgr';
import { FW, Game } from './client';

/** A panel that was asked for. */
interface Wish {
  readonly panel: string;
  /** The tab that it was asked for. Some panels show another one if they lack that. */
  readonly tab?: string;
  /** What may be the name of a tab among all that it was given. */
  readonly words: readonly string[];
}

const wishes: Wish[] = [];
/** What toasts have said since the last panel was asked for, such as why a step was refused. */
const toasts: string[] = [];

/** From now on it is noted which panels are opened, and with which tab. */
export function noteWishes(): void {
  const { GamePanelMgr: manager } = FW;
  const open = manager.addGamePanel.bind(manager) as (panelClass: PanelClass, param: unknown) => Promise<GamePanel | undefined>;
  manager.addGamePanel = ((panelClass: PanelClass, param: unknown) => {
    const isNamed = typeof param === 'string' && isTab(param);
    const words = Object.values(Object(param) as object).filter((each) => typeof each === 'string' && isTab(each));
    wishes.push({ panel: panelClass.__cname, tab: isNamed ? param : undefined, words });
    toasts.length = 0;
    return open(panelClass, param);
  }) as GamePanelMgr['addGamePanel'];
  const { CtrlTip } = Game.CtrlMgr;
  const showTip = CtrlTip.showTip.bind(CtrlTip);
  CtrlTip.showTip = (text, hasMarkup) => {
    toasts.push(text ?? '');
    return showTip(text, hasMarkup);
  };
}

export function forgetWishes(): void {
  wishes.length = toasts.length = 0;
}

/**
 * Tells what was asked for and isn't there. Steps that close a panel lead back to one that was asked for before, or to a scene that
 * has come.
 */
export function missed(isSceneNew: boolean): string[] {
  const top = FW.GamePanelMgr.getRunningGamePanel()?.className;
  const last = wishes.at(-1)?.panel;
  if (!last) return [];
  if (!top) return isSceneNew ? [] : [`${last} is gone again`];
  const isOther = !wishes.some(({ panel }) => panel === top);
  const refusals = toasts.map((text) => `All that came after ${last} was "${text}"`);
  return [...(isOther ? [`${top} has come instead of ${last}`] : []), ...refusals, ...wishes.flatMap(missedTabs)];
}

function missedTabs({ panel, tab, words }: Wish): string[] {
  const open = FW.GamePanelMgr.getGamePanelByClassName(panel);
  if (!open) return [];
  const shown = open.getRunningGameTab()?.tabParam.tabName;
  const named = tab ? [tab] : words.filter((word) => open.getTabMgr()?.getGameTab(word));
  return named.filter((name) => !isFor(shown, name)).map((name) => `${panel} shows ${shown} instead of ${name}`);
}

const isTab = (word: string): boolean => /^Tab[A-Z]/.test(word);

/** Behind the name may stand the id of an activity. */
const isFor = (shown: string | undefined, name: string): boolean => shown === name || !!shown?.startsWith(`${name}_`);
