import type { CmdBattleArmy, CmdBattlePlayer } from '../../../netProto/messages';
import { EntityApp } from '../../../script/base/ecs/EntityApp';
import { Game } from '../../../script/Game';
import type { Battle } from '../Battle';
import { BattleHelp } from '../BattleHelp';
import { ComBattlePosition } from '../com/ComBattlePosition';
import { ComBattleSoldier } from '../com/ComBattleSoldier';

/** An army of a player. */
export interface Enlisted {
  readonly player: CmdBattlePlayer;
  readonly army: CmdBattleArmy;
}

export class EntityBattleSoldier extends EntityApp {
  static override readonly __cname: string = 'EntityBattleSoldier';

  readonly soldier: ComBattleSoldier;
  readonly position: ComBattlePosition;

  constructor(battle: Battle, { army, player }: Enlisted) {
    super(battle, ComBattleSoldier.getEntityId(army.id));
    const home = battle.battleHelp.getBattleSitePos(army.site, army.batchIndex - 1) ?? { x: 0, y: 0 };
    const soldier = (this.soldier = this.addCom(ComBattleSoldier, army));
    soldier.attack = player.attack;
    soldier.initX = home.x;
    soldier.initY = home.y;
    soldier.moveNormalizePos = BattleHelp.getMoveNormalizePoint(player.attack);
    if (!Game.RefMgr.isSoldierActionTypeStandIdle(army.soldierRefId)) soldier.startSwaying();
    this.position = this.addCom(ComBattlePosition, home);
  }

  setPlaying(isPlaying: boolean): void {
    this.soldier.isPlaying = isPlaying;
  }
}
