import type { CmdTrapFormation } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';

const SLOTS = ['组件_道具添加0', '组件_道具添加1'] as const;

/** What `PanelSelGoodsItem` is asked. */
export interface TrapChoice {
  /** All that there are, and those that are taken already. */
  readonly tlRefId: readonly number[];
  readonly tlRefIdSel: readonly number[];
  /** Gets the item, or nothing when the player wants none at all. */
  readonly callback: (refId: number | undefined) => unknown;
}

/** Traps that an army takes along while the towns fight. */
export class Traps {
  /** By slot, without gaps. */
  private chosen: number[] = [];

  constructor(
    private readonly board: ViewAt<'ui://battle/组件_出征_布阵'>,
    private readonly index = 1,
  ) {
    board.tmc('道具添加').isOn = isOpen();
    for (const [slot, name] of SLOTS.entries()) board.tm(name).setClick(this, this.pick, [slot]);
    this.update();
  }

  /** Nothing without any, or once the war is over. */
  get formation(): CmdTrapFormation | undefined {
    return isOpen() && this.chosen.length ? { index: this.index, tlTrapRefId: [...this.chosen] } : undefined;
  }

  private pick(slot: number): void {
    void Game.CtrlMgr.CtrlBattle!.showPanelSelGoodsItem({
      tlRefId: Game.ModelMgr.ModelLaunchTown.getTlSelGoods(),
      tlRefIdSel: [...this.chosen],
      callback: (refId) => this.take(slot, refId),
    });
  }

  private take(slot: number, refId: number | undefined): void {
    if (refId === undefined) this.chosen = [];
    else this.chosen[Math.min(slot, this.chosen.length)] = refId;
    this.update();
  }

  private update(): void {
    for (const [i, name] of SLOTS.entries()) {
      const slot = this.board.tm(name);
      const refId = this.chosen[i];
      slot.tmc('have').isOn = !!refId;
      if (refId) slot.tm('组件_通用_物品').updateByRefId(refId);
    }
  }
}

const isOpen = (): boolean => Game.ModelMgr.ModelLaunchTown.checkIsOpen();
