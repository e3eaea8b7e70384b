import { EntityApp } from '../../../script/base/ecs/EntityApp';
import type { CmdBattleArmy, CmdBattlePlayer } from '../../../netProto/messages';
import type { Battle } from '../Battle';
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
    this.soldier = this.addCom(ComBattleSoldier, army);
    this.soldier.attack = player.attack;
    this.position = this.addCom(ComBattlePosition, { x: 0, y: 0 });
  }

  setPlaying(isPlaying: boolean): void {
    this.soldier.isPlaying = isPlaying;
  }
}
