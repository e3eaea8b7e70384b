import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { amountsIn, bestOf, findsOf } from '../../ref/odds';
import type { Find } from '../../ref/odds';
import type { GoodsList, ItemContent } from '../../ref/rows/goods';

/** Something that may come. */
export interface Chance {
  readonly goodsName: string;
  /** In place of the chance. */
  readonly desc?: string;
  /** In ten-thousandths. Titles may have none. */
  readonly proabaility?: number;
  /** Stands above those that belong to it. */
  readonly isTitle?: boolean;
}

const ALL = 10_000;

/** "Blueprint x3–5". */
export function tellGoods(refId: number, least: number, most: number): string {
  const name = Game.RefMgr.RefGoods.getRef(refId)?.name ?? '';
  return least === most ? FW.G_W('{0}个{1}', least, name) : FW.G_W('{0}-{1}个{2}', least, most, name);
}

const told = ({ chance, least, most, refId }: Find): Chance => ({
  goodsName: tellGoods(refId, least, most),
  proabaility: chance * ALL,
});

const contentsOf = (box: number): ItemContent[] => (Game.RefMgr.RefItemTreasurePro.get(box, false) ?? []).map(({ data }) => data);

/** Whether nobody knows before what is in it. */
export const isByChance = (box: number): boolean => contentsOf(box).length > 1;

function chancesIn(box: number): Chance[] {
  const { RefItem, RefItemTreasure } = Game.RefMgr;
  const { certainlyRewardNum = 0, fixedReward = [] } = RefItemTreasure.getData(box, false) ?? {};
  const contents = contentsOf(box);
  const best = certainlyRewardNum ? bestOf(contents, (refId) => RefItem.getData(refId, false)?.quality ?? 0) : [];
  const parts: [string, Find[]][] = [
    [FW.G_W('必然获得'), fixedReward.flatMap(amountsIn)],
    [fixedReward.length ? FW.G_W('另外随机获得一件') : FW.G_W('随机获得一件'), findsOf(contents)],
    [FW.G_W('每第{0}个宝箱必得一件', certainlyRewardNum), findsOf(best)],
  ];
  const full = parts.filter(([, finds]) => finds.length);
  return full.flatMap(([goodsName, finds]) => [...(full.length > 1 ? [{ goodsName, isTitle: true }] : []), ...finds.map(told)]);
}

/** Lists what may be in some boxes, and how likely it is, with what else there is to tell. */
export async function showBoxChances(boxes: GoodsList, more: readonly Chance[] = []): Promise<void> {
  const chances = [...boxes.flatMap(({ refId }) => chancesIn(refId)), ...more];
  await (await Game.CtrlMgr.getCtrlHero())?.showPanelProbability(chances);
}
