import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';

/** Goods with the energy that comes along, as the item that stands for it. */
export const withEnergy = (goods: GoodsList, energy = 0): GoodsList =>
  energy > 0 ? [...goods, { refId: Game.ModelMgr.ModelLantern.getActivityItemRefId(), number: energy }] : goods;
