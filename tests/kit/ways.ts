import { vi } from 'vitest';
import { FW } from '../../src/framework/FW';
import { Game } from '../../src/script/Game';
import { Component, List } from '../../src/uikit';
import type { UIObject } from '../../src/uikit';
import { settled } from './framework';
import type { Client } from './game';
import { advance, until } from './player';
import { texts } from './texts';

/** What players read where there is nothing yet. */
const NOTHING = /暂未开放|暂无指引|尚未开放/;

const onTop = () => FW.GamePanelMgr.getRunningGamePanel();

/**
 * Answers a function that goes somewhere and tells where that has led: to a panel, the map, a place in the city or a lesson
 * there, or else what the player has been told. Without any of these the way is lost. Afterwards he is back in the city.
 */
export function scout({ tips }: Client) {
  const { CtrlGuide, CtrlMainCity } = Game.CtrlMgr;
  const cameras = (['cameraAtMapPos', 'cameraAtGridPos', 'cameraToMass'] as const).map((name) => vi.spyOn(CtrlMainCity, name));
  return async (go: () => unknown): Promise<string | undefined> => {
    const [start, wasOnWorld] = [onTop(), Game.onWorld];
    tips.length = 0;
    for (const camera of cameras) camera.mockClear();
    await go();
    // Some screens open as soon as the former ones have gone, and the map once the clouds have parted
    await advance(100);
    await settled();
    await until(() => onTop()?.className !== 'PanelMainWorldChange');
    const panel = onTop();
    const isSeen = cameras.some(({ mock }) => mock.calls.length > 0) || CtrlGuide.isGuideRunning;
    const place =
      (panel === start ? undefined : panel?.className) ?? (Game.onWorld && !wasOnWorld ? 'world' : isSeen ? 'city' : undefined);
    const told = tips.find((tip) => !NOTHING.test(tip));
    CtrlGuide.stopSection();
    await FW.GamePanelMgr.removeAllGamePanel();
    await CtrlMainCity.checkLoadSceneMainCity();
    await settled();
    return place ?? told;
  };
}

/** They don't lead on: goods tell about themselves. */
const OTHERS = /^按钮_(关闭|帮助)$/;
const GOODS = 'ui://common/组件_通用_物品';
/** Nor do buttons that say so. */
const DONE = ['关闭', 'Close'];

/** What the player can tap in the panel on top to go on: buttons, and rows that are buttons themselves. */
export function stepsOnTop(): UIObject[] {
  const find = (object: UIObject): UIObject[] => {
    if (!object.reallyShown || !(object instanceof Component)) return [];
    if (OTHERS.test(object.name) || object.resourceURL === GOODS) return [];
    const inside = object.children.flatMap(find);
    if (DONE.includes(texts(object).join())) return [];
    const isRow = object.parent instanceof List && object.parent.hears('clickItem');
    return inside.length || !(isRow || object.hears('click')) ? inside : [object];
  };
  const com = onTop()?.com;
  return com ? find(com) : [];
}
