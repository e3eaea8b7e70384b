import { logSink } from '../../../framework/base/log';
import { FW } from '../../../framework/FW';
import type { Component, Transition } from '../../../uikit';
import { Game } from '../../Game';
import { SoldierActionType, SoldierType } from '../../view/faces/soldierLook';
import { Face } from '../faces/Face';
import { lookups, LOWER_LEFT, UPPER_RIGHT } from './lookups';
import type { Action, Direction } from './lookups';

/** Has the moves with which panels show a soldier who stands: "t1" for one who stands still, "t0" for one who hovers. */
type Standing = Pick<Component, 'destroyed'> & { getTransition(name: 't0' | 't1'): Transition };

/** A soldier who does something. */
export abstract class SoldierFace extends Face {
  static override readonly __cname: string = 'SoldierFace';

  static getActionNameByActionType(action: SoldierActionType): Action {
    return SoldierActionType[action] as Action;
  }

  static getActionTypeByActionName(name: string): SoldierActionType | undefined {
    if (name in SoldierActionType) return SoldierActionType[name as Action];
    logSink.write('error', `getActionTypeByActionName: ${name}`);
    return undefined;
  }

  static getSoldierDirBySoldierType(side: SoldierType): Direction {
    return side === SoldierType.attack ? UPPER_RIGHT : LOWER_LEFT;
  }

  /** Whether there is such a package, loaded or not. */
  static isHaveAniByPkgName(name: string): boolean {
    return !!FW.PackageMgr.getUIPackageProxy(name);
  }

  /** The package in which an action is looked for first. */
  static getPkgName(refId: number, action: Action): string {
    const soldier = Game.ModelMgr.ModelSoldier.getSoldierFaceKey(refId);
    return lookups(soldier, action, LOWER_LEFT, SoldierFace.isHaveAniByPkgName)[0]![0];
  }

  /** What a soldier does who stands and waits: some hover. */
  static getBattleStandActionType(refId: number): SoldierActionType {
    return Game.RefMgr.isSoldierActionTypeStandIdle(refId) ? SoldierActionType.idle : SoldierActionType.move;
  }

  static playSoldierStandMoveEffect(refId: number, view: Standing | undefined): void {
    if (!view || view.destroyed) return;
    const stands = Game.RefMgr.isSoldierActionTypeStandIdle(refId);
    view.getTransition(stands ? 't0' : 't1').stop();
    view.getTransition(stands ? 't1' : 't0').play(undefined, stands ? 1 : -1);
  }

  play(action: SoldierActionType, side: SoldierType): void {
    this.play2(action, SoldierFace.getSoldierDirBySoldierType(side));
  }

  abstract play2(action: SoldierActionType, direction: Direction): void;
}
