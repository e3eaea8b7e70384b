import { only } from '../../../../framework/base/only';
import { FW } from '../../../../framework/FW';
import type { Component } from '../../../../uikit';
import { Game } from '../../../Game';
import { iconOf } from './icons';

/** Milliseconds by which texts at one place follow each other, and losses at the capital. */
const GAP = 300;
const LOSS_GAP = 500;
/** Pixels by which a loss moves those before it. */
const LOSS_HEIGHT = 50;

/** Bitmap fonts by kind. */
const FONTS: Readonly<Record<string, string>> = {
  gold: 'ui://krogau3kx016nbhzp',
  diamond: 'ui://krogau3kx016nbhzp',
  exp: 'ui://krogau3kx016nbhzo',
  fightPower: 'ui://krogau3kx016nbhzq',
};
const FONT_SIZE = 26;

class Floating {
  /** Texts that wait or are on show, by their places. */
  readonly counts = new Map<string, number>();
  /** Plain ones that wait. */
  waiting = 0;
  losses = 0;
  readonly shownLosses = new Set<Component>();
}

/** Nothing else floats. */
function isText(text: unknown, from: string): text is string {
  if (text && typeof text !== 'string') Game.CtrlMgr.CtrlTip.warn(from, text);
  return !!text && typeof text === 'string';
}

/** Completes once it has risen; its layer may have gone meanwhile. */
async function rise(view: Component, x: number, y: number, layer: Component): Promise<void> {
  if (!layer.destroyed) {
    const move = view.getTransition('t0');
    view.setXY(x, y);
    view.toParent(layer);
    move?.play();
    await FW.Task.delay(move?.length ?? 0);
  }
  if (!view.destroyed) FW.PackageMgr.returnToPool2(view);
}

export interface FloatingOptions {
  /** Doesn't wait for others at its place. */
  readonly noNeedDelay?: boolean;
}

/** What was won rises from its place: "gold", "exp", "fightPower", "diamond", or a new "level". */
export async function showTipPropertyIntroText(
  x: number,
  y: number,
  key: string,
  value: string,
  layer: Component = FW.GameSceneMgr.topRoot,
  { noNeedDelay }: FloatingOptions = {},
): Promise<void> {
  if (!isText(value, 'showTipPropertyIntroText')) return;
  if (key === 'level') return showLevel(x, y, value, layer);
  if (noNeedDelay) return showProperty(x, y, key, value, layer);
  const { counts } = only(Floating);
  const place = `${x}_${y}`;
  const count = (counts.get(place) ?? 0) + 1;
  counts.set(place, count);
  try {
    await FW.Task.delay(GAP * count);
    await showProperty(x, y, key, value, layer);
  } finally {
    const left = counts.get(place)! - 1;
    if (left) counts.set(place, left);
    else counts.delete(place);
  }
}

async function showProperty(x: number, y: number, key: string, value: string, layer: Component): Promise<void> {
  const view = await FW.PackageMgr.getOrCreateCom('ui://common/组件_通用_飘数字_属性');
  if (!view) return;
  const content = view.tm('组件_飘数字');
  const title = content.tm('item_text', 'title');
  content.tm('item_icon1').url = iconOf(key);
  title.font = FONTS[key] ?? FONTS.gold!;
  title.fontSize = FONT_SIZE;
  title.text = `+${value}`;
  await rise(view, x, y, layer);
}

async function showLevel(x: number, y: number, level: string, layer: Component): Promise<void> {
  const view = await FW.PackageMgr.getOrCreateCom('ui://mainCity/组件_升级等级_特效');
  if (!view) return;
  view.tm('文本_等级').fill({ level });
  await rise(view, x, y, layer);
}

/** Words and a number rise from a place. */
export async function showTipIntroText(x: number, y: number, intro: string, value: string): Promise<void> {
  if (!isText(value, 'showTipIntroText')) return;
  const floating = only(Floating);
  const before = floating.waiting++;
  await FW.Task.delay(GAP * before);
  floating.waiting--;
  const view = await FW.PackageMgr.getOrCreateCom('ui://common/组件_通用_飘数字');
  if (!view) return;
  view.tm('组件_飘数字', 'intro').text = intro;
  view.tm('组件_飘数字', 'value').text = value;
  await rise(view, x, y, FW.GameSceneMgr.topRoot);
}

/** Soldiers lost at the capital, by the id of their type. Each one moves those before it up. */
export async function showTipCapitalKillSoldier(type: string, text: string, layer: Component): Promise<void> {
  if (!isText(text, 'showTipCapitalKillSoldier')) return;
  const floating = only(Floating);
  const { shownLosses } = floating;
  floating.losses++;
  try {
    await FW.Task.delay(LOSS_GAP * floating.losses);
    const view = await FW.PackageMgr.getOrCreateCom('ui://world/组件_世界_皇城死兵_提示');
    if (!view) return;
    view.tm('text_msg').text = text;
    view.tmc('兵种').select(type);
    for (const former of shownLosses) former.y -= LOSS_HEIGHT;
    shownLosses.add(view);
    await rise(view, 0, 0, layer).finally(() => shownLosses.delete(view));
  } finally {
    floating.losses--;
  }
}
