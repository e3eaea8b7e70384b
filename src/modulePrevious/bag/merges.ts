/*
 * Makes goods out of others, for the chosen row or for a whole tab. For one row, compose opens a
 * panel, recruits a hero, says why it refuses, or sends the request that fits the kind of goods;
 * the answer then goes to show together with the bag. For a whole tab, composeAll works out what
 * would be used and made and leaves the rest to a panel. A request that gets no answer ends the
 * step without a change on the screen.
 */
import { FW } from '../../framework/FW';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import { FRAGMENT, GoodsType, typeOf } from '../../script/ref/goodsTypes';
import { mergeAll } from '../../script/ref/mergeAll';
import type { Merges } from '../../script/ref/mergeAll';
import type { GoodsList } from '../../script/ref/rows/goods';
import { sortBy } from '../../script/utils/sortBy';
import type { BagTab } from './badges';
import { conversionOf, copiesForNextLevel, fragmentsForBook } from './offers';
import { fragments } from './shelves';
import type { Held } from './shelves';
import { show } from './uses';
import type { Bag } from './uses';

const SOUND = 'bujianhecheng';

/**
 * Undefined means that it has failed. An empty object means that it has worked, but that the
 * answer lists no goods.
 */
type Merge = (
  refId: number,
  count: number,
) => Promise<{ readonly cmdGoodsList?: { readonly tlCmdGoods: GoodsList } } | undefined>;

/** What making something of several sends. All others are items. */
const MERGES: Partial<Record<GoodsType, Merge>> = {
  // The answer is swapped for an empty object, so that compose sees success without goods to list.
  [GoodsType.soldierCompoment]: async (refId, num) =>
    (await Game.AppNetwork.send('CmdSoldierCompomentComposeReqMsg', { refId, num })) && {},
  // One at a time, whatever the chooser says.
  [GoodsType.skillBook]: async (refId) => (await Game.AppNetwork.send('CmdBookLevelUpReqMsg', { refId, number: 1 })) && {},
  [GoodsType.skillBookFragment]: async (refId) =>
    (await Game.AppNetwork.send('CmdBookComposeReqMsg', { refId, number: 1 })) && {},
  [GoodsType.ornamentFragment]: (refId) => Game.AppNetwork.send('CmdItemProduceOrnamentReqMsg', { refId }),
};

/** Why nothing can be made of these, if that is so. */
export function mergeRefusal({ number = 0, refId }: Held): string {
  const type = typeOf(refId);
  if (type === GoodsType.skillBook) {
    const copies = copiesForNextLevel();
    // Comes before the number, so that two books of the last level are not told to wait for a
    // third.
    if (!Game.ModelMgr.ModelSkill.canMerge(refId)) return FW.G_W('已经满级');
    return number < copies ? FW.G_W('拥有{0}个才可合成', copies) : '';
  }
  if (type !== GoodsType.ornamentFragment) return '';
  // An ornament that is not in the table needs 0, so it is not refused here.
  const { composeNum = 0 } = Game.RefMgr.RefOrnament.getData(refId - FRAGMENT, true) ?? {};
  return number < composeNum ? FW.G_W('碎片不足') : '';
}

export async function compose(bag: Bag, row: Held, count: number): Promise<void> {
  const { refId } = row;
  const type = typeOf(refId);
  const recipe = Game.RefMgr.RefItemFragmentCompose.getData(refId, false);
  const refusal = mergeRefusal(row);
  // Goods with a recipe of their own leave everything to its panel, even the question whether
  // there are enough.
  if (recipe) return void Game.CtrlMgr.CtrlBag!.showPanelBagFragmentCompose(recipe);
  if (type === GoodsType.heroFragment) return recruit(bag, refId - FRAGMENT);
  if (refusal) return Game.showTip(refusal);
  const merge = MERGES[type] ?? mergeItems;
  const answer = await merge(refId, count);
  if (answer) show(bag, answer.cmdGoodsList?.tlCmdGoods, SOUND);
}

/**
 * The same request takes goods apart if isResolve is true.
 */
const mergeItems: Merge = async (refId, num) =>
  (await Game.AppNetwork.send('CmdItemUseReqMsg', { refId, num, isResolve: false })) && {};

async function recruit(bag: Bag, heroId: number): Promise<void> {
  if (!(await Game.AppNetwork.send('CmdHeroComposeReqMsg', { heroRefId: heroId }))) return;
  await (await Game.CtrlMgr.getCtrlHero())?.showPanelHeroGet({ heroId, isNew: true, num: 1 });
  // After the hero has been shown, so that the fragments he took are gone from the list.
  bag.updateView();
}

/** Takes all of them apart. */
export async function decompose(bag: Bag, { refId }: Held): Promise<void> {
  const { ModelItem } = Game.ModelMgr;
  if (typeOf(refId) === GoodsType.skillBook)
    return void (await Game.CtrlMgr.getCtrlHero())?.showPanelSkillResolve([refId, ModelItem.getBookCountById(refId)]);
  // Counted now instead of taken from the row. With 0 nothing is sent.
  const num = ModelItem.getItemCountById(refId);
  if (!num) return;
  const answer = await Game.AppNetwork.send('CmdItemUseReqMsg', { refId, num, isResolve: true });
  if (answer) show(bag, answer.cmdGoodsList?.tlCmdGoods, SOUND);
}

export async function exchangeBooks(): Promise<void> {
  await (await Game.CtrlMgr.getCtrlHero())?.showPabelHeroSkillExchan();
}

/** Makes fragments of another ornament of these, once the player agrees. */
export function convert(bag: Bag, { refId }: Held, count: number): void {
  const conversion = conversionOf(refId);
  // If one conversion takes 3 fragments, a count of 2 ends here.
  if (!conversion || count < conversion.consume.number) return Game.showTip(FW.G_W('碎片不足'));
  void Game.CtrlMgr.CtrlBag!.showPanelBagExchangeFragment({
    refId,
    count,
    callback: async () => {
      // Sent once the player agrees. The number is that of the fragments given away: 6 of them,
      // not the 2 that come out.
      const answer = await Game.AppNetwork.send('CmdItemOrnamentConvertReqMsg', { refId, num: count });
      if (answer) show(bag, answer.cmdGoodsList.tlCmdGoods, SOUND);
    },
  });
}

// ---- All at once ----

/** Shows what can be made of all that the player has on a tab. */
export function composeAll(tab: BagTab): void {
  // Books are made from their fragments in a single step; other tabs look up what each kind merges
  // into.
  const { made, used } = tab === ITEM_TYPE.SKILL_BOOK ? books() : mergeAll(stockOf(tab), mergeOf);
  if (used.length) void Game.CtrlMgr.CtrlBag!.showPanelBagCompose(used, made, tab);
  else Game.showTip(FW.G_W(tab === ITEM_TYPE.BUILD_ITEM ? '没有可合成的装饰物' : '没有可合成的碎片！'));
}

const mergeOf = (refId: number) => Game.RefMgr.RefItemCompose.getData(refId, false);

/** By level, the lowest first. */
function stockOf(tab: BagTab): GoodsList {
  const { ModelItem, ModelTech } = Game.ModelMgr;
  // Parts for soldiers are kept apart from the other items, with their levels in a table of their
  // own.
  if (tab === ITEM_TYPE.STRENGTHEN_ITEM)
    return sortBy(ModelTech.getCmdSoldierCompomentList(), ({ refId }) => [Game.RefMgr.RefSoldierCompoment.getData(refId)!.level]);
  return sortBy(ModelItem.getTlCmdItemByItemType(tab), ({ refId }) => [Game.RefMgr.RefItem.getData(refId)?.level ?? 0]);
}

function books(): Merges {
  const needed = fragmentsForBook();
  // Without this, kinds that make no book at all would be listed too.
  const ready = fragments(GoodsType.skillBookFragment).filter(({ number }) => number >= needed);
  return {
    used: ready.map(({ number, refId }) => ({ refId, number: number - (number % needed) })),
    made: ready.map(({ number, refId }) => ({ refId: refId - FRAGMENT, number: Math.floor(number / needed) })),
  };
}
