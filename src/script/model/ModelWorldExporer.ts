import { only } from '../../framework/base/only';
import { NetSocket } from '../../framework/net/NetSocket';
import type { CmdWorldSearchNpcLevelBroMsg } from '../../netProto/messages';
import { Game } from '../Game';
import { DAY, midnight } from '../utils/serverCalendar';
import { ModelImpl } from './ModelImpl';

/** World types of the beasts that come with events. */
export enum ExporerMonsterId {
  HONGHUANGJUSHOU = 204,
  XINNIANRUISHOU = 1401,
  RUISHOULINMEN = 1801,
  HALLOWEEN_GHOST = 2401,
}

/** By the keys of their big types. */
const BEASTS: Readonly<Record<string, ExporerMonsterId>> = {
  primitive_monster: ExporerMonsterId.HONGHUANGJUSHOU,
  myth_benevolent: ExporerMonsterId.XINNIANRUISHOU,
  olbitherium: ExporerMonsterId.RUISHOULINMEN,
  halloween_ghost: ExporerMonsterId.HALLOWEEN_GHOST,
};

/** How far the player has come against what lives on the map, and what he looked for last. */
export class ModelWorldExporer extends ModelImpl {
  static override readonly __cname: string = 'ModelWorldExporer';

  static get instance(): ModelWorldExporer {
    return only(ModelWorldExporer);
  }

  /** Level of the strongest monster that he has beaten. */
  worldExporerHighestLevel = 0;
  /** That of the monsters that he has chosen to look for; 0 before. */
  worldExporerPlayerSelectedLevel = 0;
  /** The level up to which each beast shows itself, by its world type. */
  monsterExporerDefaultLevel: Partial<Record<number, number>> = {};
  /** The step of each beast for which he looked last. */
  lastCurrentF24kIndex: Partial<Record<number, number>> = {};
  /** Id of the behemoth that was found last. */
  lastSearchMonsterId: bigint | undefined;
  /** The cell to which he went last. */
  searchPoint: { readonly x: number; readonly y: number } | undefined;

  async onEnterInApp(): Promise<void> {
    NetSocket.msgEventProxy.addListener('CmdWorldSearchNpcLevelBroMsg', this, this.onLevel);
    await this.askLevels();
  }

  async onReconnectEnd(success: boolean): Promise<void> {
    if (success) await this.askLevels();
  }

  onExitInApp(): void {
    NetSocket.msgEventProxy.removeCallerListener(this);
    this.worldExporerHighestLevel = 0;
    this.worldExporerPlayerSelectedLevel = 0;
    this.monsterExporerDefaultLevel = {};
    this.lastCurrentF24kIndex = {};
    this.lastSearchMonsterId = undefined;
    this.searchPoint = undefined;
  }

  private async askLevels(): Promise<void> {
    const levels = await Game.AppNetwork.sendQuiet('CmdWorldSearchNpcLevelReqMsg', {}, this);
    if (!levels) return;
    this.worldExporerHighestLevel = levels.defeatJungleLevel;
    this.monsterExporerDefaultLevel = {
      [ExporerMonsterId.HONGHUANGJUSHOU]: levels.refreshPrimitiveMonsterLevel,
      [ExporerMonsterId.XINNIANRUISHOU]: levels.refreshMythBenevolentLevel,
      [ExporerMonsterId.RUISHOULINMEN]: levels.refreshOlbitheriumLevel,
      [ExporerMonsterId.HALLOWEEN_GHOST]: levels.refreshHalloweenGhostLevel,
    };
  }

  private onLevel({ level, worldBigType }: CmdWorldSearchNpcLevelBroMsg): void {
    const key = Game.RefMgr.RefWorldBigType.getData(worldBigType)?.key ?? '';
    const beast = BEASTS[key];
    if (beast) this.monsterExporerDefaultLevel[beast] = level;
    else if (key === 'jungle') this.worldExporerHighestLevel = level;
  }

  /** In the first days of a server it makes monsters for each player alone. */
  isSearchWorldJungleVirtual(): boolean {
    const { ModelCrossService, ModelTime } = Game.ModelMgr;
    const days = Game.RefMgr.RefGameConfig.setting('virtualJungerTimeLimit', false) ?? 0;
    const today = (midnight() - midnight(ModelTime.startDate)) / DAY + 1;
    return !ModelCrossService.isCrossServer && today <= days;
  }
}

export const model = ModelWorldExporer;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelWorldExporer: ModelWorldExporer;
  }
}
