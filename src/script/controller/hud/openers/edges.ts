import { tween } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import { UIMainBottomMainCity } from '../bottom/UIMainBottomMainCity';
import { UIMainMainCityLeft } from '../left/UIMainMainCityLeft';
import { UIMainRight } from '../right/UIMainRight';

/** Milliseconds in which the columns at the edges fade, and after which a drag isn't a tap any more. */
const FADE = 160;
const DRAG = 120;

/** The buttons around the screen. */
export const openers = {
  setMainRightUIVisible(visible: boolean): void {
    FW.GameUIMgr.getGameUI(UIMainRight)?.setUIVisible(visible);
  },

  setUIMainCityLeftVisible(visible: boolean): void {
    FW.GameUIMgr.getGameUI(UIMainMainCityLeft)?.setUIVisible(visible);
  },

  /** Leaves the city to the player while he drags something through it. */
  setSidesVisible(visible: boolean): void {
    const { GameUIMgr } = FW;
    const columns = [
      GameUIMgr.getGameUI(UIMainRight)?.com?.tm('组件_容器'),
      GameUIMgr.getGameUI(UIMainMainCityLeft)?.com?.tm('组件_容器'),
    ];
    for (const column of columns)
      if (column) tween(column, { alpha: visible ? 1 : 0 }, FADE, { delay: visible ? 0 : DRAG, replace: true });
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
