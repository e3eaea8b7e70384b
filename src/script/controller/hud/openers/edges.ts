import { tween } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import type { UIObject } from '../../../../uikit';
import { Game } from '../../../Game';
import { UIMainBottomMainCity } from '../bottom/UIMainBottomMainCity';
import { UIMainMainCityLeft } from '../left/UIMainMainCityLeft';
import { UIMainRight } from '../right/UIMainRight';
import { UIMainWorldLeft } from '../worldLeft/UIMainWorldLeft';

/** Milliseconds in which the columns at the edges fade, and after which a drag isn't a tap any more. */
const FADE = 160;
const DRAG = 120;

/** Those that took room for something and haven't given it back. */
const needs = new Set<object>();

function showSides(visible: boolean): void {
  const { GameUIMgr } = FW;
  const right = GameUIMgr.getGameUI(UIMainRight)?.com;
  const sides: (UIObject | undefined)[] = [
    right?.tm('组件_容器'),
    right?.tm('按钮_帮助'),
    GameUIMgr.getGameUI(UIMainMainCityLeft)?.com?.tm('组件_容器'),
    GameUIMgr.getGameUI(UIMainWorldLeft)?.com,
  ];
  for (const side of sides) {
    if (!side) continue;
    side.touchable = visible;
    tween(side, { alpha: visible ? 1 : 0 }, FADE, { delay: visible ? 0 : DRAG, replace: true });
  }
}

/** The buttons around the screen. */
export const openers = {
  setMainRightUIVisible(visible: boolean): void {
    FW.GameUIMgr.getGameUI(UIMainRight)?.setUIVisible(visible);
  },

  setUIMainCityLeftVisible(visible: boolean): void {
    FW.GameUIMgr.getGameUI(UIMainMainCityLeft)?.setUIVisible(visible);
  },

  /**
   * Has the sides make room for what the player drags or has opened on the map, until nobody needs it any more. The tutorial
   * may point at them, so they stay meanwhile.
   */
  makeRoom(asker: object, isNeeded: boolean): void {
    const isTaken = isNeeded && !Game.CtrlMgr.CtrlGuide.isGuideRunning;
    if (isTaken === needs.has(asker)) return;
    const { size } = needs;
    if (isTaken) needs.add(asker);
    else needs.delete(asker);
    if (!size !== !needs.size) showSides(!needs.size);
  },

  /** Another scene begins with all of them. */
  endRoom(): void {
    if (!needs.size) return;
    needs.clear();
    showSides(true);
  },

  /** Middle of a button on the stage, for what flies there. */
  getPos(button: 'jianzao' | 'beibao'): { readonly x: number; readonly y: number } | undefined {
    const { GameUIMgr } = FW;
    const found =
      button === 'jianzao'
        ? GameUIMgr.getGameUI(UIMainBottomMainCity)?.com?.tm('按钮_建造')
        : GameUIMgr.getGameUI(UIMainRight)?.getBtnByComFlag('btn_beibao');
    return found?.localToGlobal(found.width / 2, found.height / 2);
  },
};

type Edges = typeof openers;

declare module '../CtrlUI' {
  interface CtrlUI extends Edges {}
}
