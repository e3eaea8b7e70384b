import { FW } from '../../src/framework/FW';
import { Component, Text } from '../../src/uikit';
import type { UIObject } from '../../src/uikit';

/** They only lead to other pages. */
const STRIPS = ['通用_弹窗_分页', '分页列表'];

/** Words, and the pages of controllers. */
function look(view: UIObject): string[] {
  if (!view.visible || !view.shownByPage || !view.alpha || STRIPS.includes(view.name)) return [];
  if (view instanceof Text) return [vague(view.text)];
  if (!(view instanceof Component)) return [];
  const states = view.controllers.map(({ name, selectedPage }) => `${view.name}: ${name} ${selectedPage}`);
  return [...states, ...view.children.flatMap(look)].filter(Boolean);
}

/** Time runs down, and others gain points. */
const vague = (words: string): string =>
  words.replace(/\d+(:\d\d)+|(\d+天)?\d+小时\d+分|\d+分钟前/g, '…').replace(/\d{3,}(?![-/\d])|\d[\d.]*[KMB]/g, '…');

/** What the player sees. */
export interface Sight {
  /** The panel on top, and its page. */
  readonly place: string;
  readonly words: readonly string[];
}

export function see(): Sight {
  const panel = FW.GamePanelMgr.getRunningGamePanel();
  const page = panel?.getRunningGameTab()?.tabParam.tabName ?? '';
  return { place: `${panel?.className ?? 'nothing'} ${page}`, words: panel ? look(panel.container) : [] };
}

/** What has come and isn't shown yet. Rows that have gone may still lie below the edge. */
export const missing = (stayed: Sight, anew: Sight): string[] => anew.words.filter((each) => !stayed.words.includes(each));
