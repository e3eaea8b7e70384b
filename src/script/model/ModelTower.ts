import { only } from '../../framework/base/only';
import type { CmdTower } from '../../netProto/messages';
import { ModelImpl } from './ModelImpl';

/** The player's climb, as the server has told it last. The tower's screen keeps its blocks up to date. */
export class ModelTower extends ModelImpl {
  static override readonly __cname: string = 'ModelTower';

  static get instance(): ModelTower {
    return only(ModelTower);
  }

  private cmdTower: CmdTower | undefined;

  onEnterGame(): void {
    this.cmdTower = undefined;
  }

  onExitGame(): void {
    this.cmdTower = undefined;
  }

  getCmdTower(): CmdTower | undefined {
    return this.cmdTower;
  }

  setCmdTower(tower: CmdTower): void {
    this.cmdTower = tower;
  }
}

export const model = ModelTower;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelTower: ModelTower;
  }
}
