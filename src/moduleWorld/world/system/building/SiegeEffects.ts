import { NetSocket } from '../../../../framework/net/NetSocket';
import type { CmdCapitalBeAttackBroMsg, CmdCapitalDamage } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import { Component } from '../../../../uikit';
import type { ViewAddress } from '../../../../uikit';
import { playOver } from './playOver';
import type { SubWorldBuilding } from './SubWorldBuilding';
import type { SystemWorldBuilding } from './SystemWorldBuilding';

const HIT = 'ui://sj_build_capitalEffect/com_effect_huangcheng_shouji';
/** Shots by the world types of the towns: each flies to the capital. */
const SHOTS = new Map<number, ViewAddress>([
  [1001, 'ui://sj_build_capitalEffect/com_effect_fasheta_1001'],
  [1002, 'ui://sj_build_capitalEffect/com_effect_fasheta_1002'],
  [1003, 'ui://sj_build_capitalEffect/com_effect_fasheta_1003'],
  [1004, 'ui://sj_build_capitalEffect/com_effect_fasheta_1004'],
]);

/** What all who look on see when towns shoot at the capital. */
export class SiegeEffects {
  constructor(private readonly system: SystemWorldBuilding) {
    NetSocket.msgEventProxy.addListener('CmdCapitalBeAttackBroMsg', this, this.listerCmdCapitalBeAttackBroMsg);
  }

  destroy(): void {
    NetSocket.msgEventProxy.removeCallerListener(this);
  }

  private listerCmdCapitalBeAttackBroMsg({ tlCmdCapitalDamage, worldType }: CmdCapitalBeAttackBroMsg): void {
    const capital = this.findShown(Game.RefMgr.RefWorldTypeKey.getData('capital')?.id);
    const town = this.findShown(worldType);
    const shot = SHOTS.get(worldType);
    if (town && shot) void playOver(this.system, town, shot);
    if (!capital) return;
    void playOver(this.system, capital, HIT);
    void this.showLosses(capital, tlCmdCapitalDamage);
  }

  private findShown(worldType: number | undefined): SubWorldBuilding | undefined {
    return this.system.getSubMap().values.find(({ buildFace, entity }) => buildFace && entity.com.refId === worldType);
  }

  /** They come one after the other, and may outlast the capital's label. */
  private async showLosses({ entity }: SubWorldBuilding, losses: readonly CmdCapitalDamage[]): Promise<void> {
    const place = this.system.getGCompont('showEffectFlag')!.addChild(new Component());
    place.setXY(entity.com.x, entity.com.y);
    const { showTipCapitalKillSoldier: show } = Game.CtrlMgr.CtrlTip;
    await Promise.all(losses.map(({ number, type }) => show(`${type}`, `-${number}`, place)));
    place.dispose();
  }
}
