import { tween } from '../../engine';
import type { GameTab } from '../../framework/gsm/GameTab';
import { Game } from '../Game';

// oxlint-disable-next-line typescript/no-explicit-any -- what a mixin must take
type TabBase = (abstract new (...args: any[]) => GameTab) & { readonly __cname: string };

/** Milliseconds in which a page rises into its place, and how far. */
const RISE_TIME = 160;
const RISE = 16;

/** Some panels are opened silently. */
type Opening = { readonly needOpenSound?: boolean } | undefined;

/** Adds to a base of tabs what all tabs of the game do. */
export function withTabLife<B extends TabBase>(Base: B) {
  abstract class TabLife extends Base {
    override async enterWrap(enterParam: unknown, firstTime: boolean): Promise<void> {
      await super.enterWrap(enterParam, firstTime);
      this.container.alpha = 0;
      this.container.y = RISE;
      tween(this.container, { alpha: 1, y: 0 }, RISE_TIME, { ease: 'cubicOut', replace: true });
      if ((enterParam as Opening)?.needOpenSound !== false) Game.CtrlMgr.CtrlMusic.playSound('yeqianqiehuan');
    }
  }
  return TabLife;
}
