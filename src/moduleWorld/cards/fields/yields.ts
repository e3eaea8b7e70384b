import { Game } from '../../../script/Game';
import type { Goods } from '../../../script/ref/rows/goods';

/** What a field of a type gives the player, and what else if somebody has built there. */
export function yieldOf(fieldType: number, hasWorks: boolean): readonly Pick<Goods, 'refId'>[] {
  const { RefResFieldConfig, RefResFieldDrop_1, RefResFieldPro } = Game.RefMgr;
  const level = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 1;
  const chances = RefResFieldPro.getData({ level, type: fieldType })?.dropTypePro ?? [];
  // Kinds of drops are counted from 1
  const usual = chances.flatMap((chance, i) => (chance > 0 ? (RefResFieldDrop_1.get(i + 1) ?? []).map(({ data }) => data) : []));
  const extra = hasWorks ? RefResFieldConfig.setting('resBuildingDropItem')?.[0] : undefined;
  return extra ? [...usual, extra] : usual;
}
