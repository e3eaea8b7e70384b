/*
 * Gives WeekdayDraw the `openTime` setting of RefLuckyTreasureConfig, asked for at each call, and
 * inherits the rest of its behaviour.
 */
import { only } from '../../framework/base/only';
import { Game } from '../Game';
import { WeekdayDraw } from './activity/WeekdayDraw';

export class ModelLuckyTreasure extends WeekdayDraw {
  static override readonly __cname: string = 'ModelLuckyTreasure';

  static get instance(): ModelLuckyTreasure {
    return only(ModelLuckyTreasure);
  }

  getTime(): readonly number[] | undefined {
    return Game.RefMgr.RefLuckyTreasureConfig.setting('openTime');
  }
}

export const model = ModelLuckyTreasure;

/**
 * Adds only the type of the manager's entry; nothing is created here at run time.
 */
declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelLuckyTreasure: ModelLuckyTreasure;
  }
}
