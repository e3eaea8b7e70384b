import { FW } from '../../framework/FW';
import type { Component, Loader, UIObject } from '../../uikit';
import { Game } from '../Game';
import { RefGame } from '../ref/RefGame';

// Panels differ in how deep their frames are nested, so their standard children are looked for by name

const POPUP = '组件_通用_弹窗';
const TABS = '通用_弹窗_分页';
const FLOATS = '组件_通用_浮动界面标识';
const FLOATS_NOT = '组件_通用_浮动界面标识_不是';
const FULL = '组件_通用_全屏界面标识';

type Path = readonly string[];

const FULL_FRAMES: readonly Path[] = [[], [POPUP], [POPUP, POPUP], [TABS], [TABS, POPUP]];

const TITLES: readonly Path[] = [
  ['文本_标题'],
  ['通用_弹框_标题'],
  [POPUP, 'title'],
  [POPUP, '通用_弹框_标题'],
  [POPUP, POPUP, 'title'],
  [TABS, POPUP, 'title'],
  [POPUP, TABS, POPUP, 'title'],
];

function childAt(view: Component, path: Path): UIObject | undefined {
  let found: UIObject | undefined = view;
  for (const name of path) found = (found as Partial<Component> | undefined)?.getChild?.(name);
  return found;
}

/** The view, the frame in it, the frame in that one, and so on. */
export function framesOf(view: Component | undefined): Component[] {
  const frames: Component[] = [];
  for (let frame = view; frame?.getChild; frame = (frame.getChild(POPUP) ?? frame.getChild(TABS)) as Component | undefined)
    frames.push(frame);
  return frames;
}

/** The child of the outermost frame that has one of that name. */
export function inFrames(view: Component | undefined, name: string): Component | undefined {
  for (const frame of framesOf(view)) {
    const found = frame.getChild(name);
    if (found) return found as Component;
  }
  return undefined;
}

export const getPanelBackCom = (view?: Component): Component | undefined => inFrames(view, '按钮_返回');
export const getPanelCloseCom = (view?: Component): Component | undefined => inFrames(view, '按钮_关闭');
export const getPanelTitleHelpCom = (view?: Component): Component | undefined => inFrames(view, '按钮_标题帮助');

export function getPanelTitleCom(view?: Component): UIObject | undefined {
  for (const path of view ? TITLES : []) {
    const title = childAt(view!, path);
    if (title) return title;
  }
  return undefined;
}

/** Whether it lies over the screen as a small window. */
export const isFloatPanel = (view: Component): boolean =>
  !view.getChild(FLOATS_NOT) && !!(view.getChild(FLOATS) ?? childAt(view, [POPUP, FLOATS]));

/** Whether it covers the screen. */
export const isFullView = (view: Component): boolean => FULL_FRAMES.some((frame) => childAt(view, [...frame, FULL]));

/** Makes room for the notch. */
export const autoFitLiuHai = (view: Component): void => FW.adjustViewFullPhone(view);

/** Has the question mark of a view explain something, by the key of a help. Without such a help there is none. */
export function setExplain(view: Component, key: string): void {
  const sign = view.getChild('按钮_通用_问号');
  if (!sign) return;
  sign.visible = !!Game.RefMgr.RefHelp.getData(key, false);
  sign.setClick(null, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey(key));
}

/** Shows the picture that the view names for its background. */
export function checkLoadFixBg(view?: Component): void {
  const background = view?.getChild('组件_通用_全屏适配_背景') as Loader | undefined;
  const { iconUrl } = background?.getJsonData<{ iconUrl?: string }>() ?? {};
  if (iconUrl) background!.icon = RefGame.urlOf(iconUrl);
}
