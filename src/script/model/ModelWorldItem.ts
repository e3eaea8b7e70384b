import { only } from '../../framework/base/only';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';

/** Too large for panels. */
const BIG = ['capital', 'launch_town', 'battle_fort'];

/** What stands on the map of the world. */
export class ModelWorldItem extends ModelImpl {
  static override readonly __cname: string = 'ModelWorldItem';

  static get instance(): ModelWorldItem {
    return only(ModelWorldItem);
  }

  getWorldTypeScaleShowInPanel(worldType: number): number {
    const { RefWorldBigType, RefWorldType } = Game.RefMgr;
    const bigType = RefWorldType.getData(worldType)?.bigType;
    return bigType !== undefined && BIG.includes(RefWorldBigType.getData(bigType)?.key ?? '') ? 0.5 : 1;
  }
}

export const model = ModelWorldItem;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelWorldItem: ModelWorldItem;
  }
}
