import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';

/** Whether an army of the player gathers in works on fields of a type. He is told that one is enough. */
export function hasGatherersIn(fieldType: number): boolean {
  const isThere = Game.ModelMgr.ModelMarch.isHaveMarchStatus_collect_defend(fieldType);
  if (isThere) Game.showTip(FW.G_W('不能采集，你已有队列在相同设施采集'));
  return isThere;
}
