/*
 * Holds a table of named functions, each of which opens one reward panel through CtrlTip with
 * sample goods. The goods are lists of fixed ids that `goods` turns into entries with an amount.
 * Names, recipes and descriptions are looked up only when an entry is called, so the reference
 * tables have to be loaded by then, not at import.
 */
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import type { Screens } from '../../../screens';
import type { Received } from './Received';

const tip = (): typeof Game.CtrlMgr.CtrlTip => Game.CtrlMgr.CtrlTip;
/**
 * Gives the same amount to every id: `goods([11, 12])` yields 3 of each, `goods(ALL_KINDS,
 * 12_345)` a long number for the label.
 */
const goods = (refIds: readonly number[], number = 3): Received[] => refIds.map((refId) => ({ refId, number }));

/** A chest among other things. */
const TASK = [504_014, 11, 500_406, 504_040, 500_203];
const MARCH_ITEM = 500_101;
const describe = (refId: number): string => Game.RefMgr.RefItem.getData(refId)?.describe ?? '';
const ALL_KINDS = [
  11, 12, 15, 801_101, 1_030_005, 1_300_003, 1_200_005, 1_415_031, 2_000_115, 520_021, 500_401, 504_033, 1_700_002,
];
/**
 * Takes its type from the panel's own parameter and its data from the first recipe in the table,
 * which must therefore not be empty.
 */
const recipe = (): Parameters<ReturnType<typeof tip>['showPanelShowBagFragmentCompose']>[0]['refItemFragmentCompose'] =>
  Game.RefMgr.RefItemFragmentCompose.getTlRef()[0]!.data;
const composed = (result: boolean, refId: number) => ({
  compose: true,
  refItemFragmentCompose: recipe(),
  rsp: { crit: result, result, cmdGoodsList: { tlCmdGoods: [{ refId, number: 3 }], tlRewardCmdGoods: [] } } as never,
});

export const screens: Screens = {
  received: () => tip().showPanelShowReward(goods(TASK)),
  'received all kinds': () => tip().showPanelShowReward(goods(ALL_KINDS, 12_345), { tip2: FW.G_W('恭喜您额外获得一份奖励') }),
  'received to look at': () => tip().showPanelShowRewardOnlyRead(goods([500_401, 500_402, 500_403])),
  'message with goods': () =>
    tip().showPanelShow({
      title: FW.G_W('获得奖励'),
      tip: FW.G_W('使用成功，所选物品已在您的背包中'),
      cmdGoodsList: { tlCmdGoods: goods(TASK) },
    }),
  'reward to be won': () => tip().showPanelShowRewardMiddleTips(goods(ALL_KINDS), FW.G_W('观看视频可额外获得一份奖励')),
  'goods of an event': () => tip().showPanelGoodsReward(goods(TASK)),
  'fragments made': () => tip().showPanelShowBagFragmentCompose(composed(true, 500_412)),
  'fragments not made': () => tip().showPanelShowBagFragmentCompose(composed(false, 500_411)),
  'item to use now': () =>
    tip().showPanelUseItemNow({
      refId: MARCH_ITEM,
      num: 1,
      title: FW.G_W('开启行军队列'),
      desc: describe(MARCH_ITEM),
      callFunc: () => {},
    }),
};
