/*
 * Prices what diamonds can finish at once, and holds the list of soldiers in training that is
 * being sped up. A price takes two rates from the settings, chosen by the kind of work, and hands
 * them to `speedUpPrice` with the seconds left. The list plays no part in the price.
 */
import { only } from '../../framework/base/only';
import type { CmdBaseSoldierProductTime } from '../../netProto/messages';
import { Game } from '../Game';
import { speedUpPrice } from './city/speedUpPrice';
import { ModelImpl } from './ModelImpl';

/** What diamonds can finish at once. */
export enum SpeedUpType {
  /**
   * Numbering starts at 1, so repair is 2 and research 3.
   */
  training = 1,
  repair,
  research,
}

/** Diamonds for finishing something at once. */
export class ModelSpeedUp extends ModelImpl {
  static override readonly __cname: string = 'ModelSpeedUp';

  static get instance(): ModelSpeedUp {
    return only(ModelSpeedUp);
  }

  /** Soldiers in the building whose training is being sped up. */
  private training: readonly CmdBaseSoldierProductTime[] = [];

  /**
   * Keeps the given array itself, not a copy, until the next call replaces it.
   */
  setTlCmdBaseSoldierProductTime(soldiers: readonly CmdBaseSoldierProductTime[]): void {
    this.training = soldiers;
  }

  getTlCmdBaseSoldierProductTime(): readonly CmdBaseSoldierProductTime[] {
    return this.training;
  }

  calcSpeedUpCostDiamond(seconds: number, type: SpeedUpType): number {
    const [first, beyond] = [savedBy(type, false), savedBy(type, true)];
    // Both rates must be there and not 0, even if the time left is under an hour. The 0 returned
    // then looks the same as the price of work with no time left; only the log tells them apart.
    if (!first || !beyond) {
      this.error('出错');
      return 0;
    }
    // With rates of 90 and 180, 7200 seconds cost 3600 / 90 + 3600 / 180 = 60 diamonds.
    return speedUpPrice(seconds, first, beyond);
  }
}

/** Seconds that a diamond saves. */
function savedBy(type: SpeedUpType, isBeyond: boolean): number | undefined {
  const { RefGameConfig, RefTechConfig } = Game.RefMgr;
  // A number outside the enum matches no case and gives undefined, which the caller logs as an
  // error.
  switch (type) {
    case SpeedUpType.training:
      return RefGameConfig.setting(isBeyond ? 'soldierProductSpeedUpOverHourConsume' : 'soldierProductSpeedUpConsume');
    case SpeedUpType.repair:
      return RefGameConfig.setting(isBeyond ? 'soldierFixSpeedUpOverHourConsume' : 'soldierFixSpeedUpConsume');
    case SpeedUpType.research:
      return RefTechConfig.setting(isBeyond ? 'techSpeedUpOverHourConsume' : 'techSpeedUpConsume');
  }
}

export const model = ModelSpeedUp;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelSpeedUp: ModelSpeedUp;
  }
}
