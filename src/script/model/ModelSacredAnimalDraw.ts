import { only } from '../../framework/base/only';
import { Game } from '../Game';
import type { SacredAnimal } from '../ref/rows/activities';
import { WeekdayDraw } from './activity/WeekdayDraw';

/** The draw of the sacred animals, whose pictures fill a board. */
export class ModelSacredAnimalDraw extends WeekdayDraw {
  static override readonly __cname: string = 'ModelSacredAnimalDraw';

  static get instance(): ModelSacredAnimalDraw {
    return only(ModelSacredAnimalDraw);
  }

  /** What a draw costs. */
  readonly itemRefId = 501_014;

  getTime(): readonly number[] | undefined {
    return Game.RefMgr.RefSacredAnimalConfig.setting('startWeekDayList');
  }

  getTlRefSacredAnimal(): SacredAnimal[] {
    return Game.RefMgr.RefSacredAnimal.getTlRef().map(({ data }) => data);
  }

  /** The reward for a full row. */
  getRewardRef0(): SacredAnimal | undefined {
    return this.getTlRefSacredAnimal().find(({ sortType }) => sortType === 0);
  }
}

export const model = ModelSacredAnimalDraw;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelSacredAnimalDraw: ModelSacredAnimalDraw;
  }
}
