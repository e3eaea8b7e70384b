import { FW } from '../../../../framework/FW';
import type { CmdMarch } from '../../../../netProto/messages';
import type { Component, ViewAt } from '../../../../uikit';
import { directionOf, leanOf } from './route';
import type { Route } from './route';

const HEADS = ['头像1', '头像2', '头像3', '头像4', '头像5'] as const;

/** Whoever is so many pixels further down stands in front. */
const ROW = 32;

/** Those whose figures can be tapped: the player's own armies, and those that carry treasures. */
const TAPPABLE: readonly number[] = [1, 5];

/** The soldiers of an army, with the heads of all who march together above them. */
export class MarchFigure {
  private readonly com: ViewAt<'ui://march/组件_行军_方向_通用'>;
  private heads: ViewAt<'ui://march/组件_行军_集结玩家'> | undefined;

  constructor(
    home: Component,
    private readonly march: CmdMarch,
    route: Route,
  ) {
    const com = (this.com = FW.PackageMgr.getOrCreateCom2('ui://march/组件_行军_方向_通用')!);
    const army = com.tm('组件_通用_行军');
    void army.updateByRefId(march.marchSkin, directionOf(route), true);
    army.rotation = leanOf(route);
    home.addChild(com);
    this.showHeads();
  }

  moveTo(x: number, y: number): void {
    this.com.setXY(x, y);
    this.com.displayObject!.zIndex = Math.round(y / ROW);
  }

  /** Whether the player taps it there, in stage pixels. */
  isTapped(x: number, y: number): boolean {
    const area = this.com.tm('按钮_透明');
    const { x: left, y: top } = area.localToGlobal(0, 0);
    const { x: right, y: bottom } = area.localToGlobal(area.width, area.height);
    return TAPPABLE.includes(this.march.relationType) && x >= left && x < right && y >= top && y < bottom;
  }

  /** Those of the highest level, if they don't go alone. */
  showHeads(): void {
    const players = this.march.tlCmdMarchMassPlayer?.toSorted((a, b) => b.level - a.level) ?? [];
    if (!players.length) return;
    this.heads ??= this.com.addChild(FW.PackageMgr.getOrCreateCom2('ui://march/组件_行军_集结玩家')!);
    for (const [i, name] of HEADS.entries()) {
      const head = this.heads.tm(name);
      head.visible = i < players.length;
      if (players[i]) head.tm('组件_通用_头像').updateHead(players[i].img, 1, false);
    }
  }

  remove(): void {
    for (const com of [this.heads, this.com]) if (com) FW.PackageMgr.returnToPool2(com);
  }
}
