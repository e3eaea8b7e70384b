/*
 * Decides what happens when the player follows an item. `follow` first offers the choice that a
 * box may need; otherwise it reads the row of `RefGoto` and looks for its `view` in `VIEWS`. A
 * view found there is opened with the item and its `Way`, and any other goes through
 * `onClickGotoKey`. The views for technology check first what the player has unlocked, and end
 * without opening a panel if that fails.
 */
import { FW } from '../../framework/FW';
import { UseSelectItemType } from '../../script/controller/CtrlUtil';
import { moveIn } from '../../script/controller/hud/gains/moveIn';
import { Game } from '../../script/Game';
import type { Use } from './uses';

/** Where an item leads: a row of `RefGoto`, and its tab. */
interface Way {
  readonly gotoKey: string;
  readonly tabName: string;
}

/** Views of `RefGoto` that items open themselves. All others are the same for whoever goes there. */
const VIEWS: Readonly<Record<string, (use: Use, way: Way) => unknown>> = {
  // The choice comes back through the callback. Without an answer from the server it returns false
  // before any reward, move or refresh. Otherwise the reward is closed first, as far as its
  // promise tells, then the soldier moves in, and the bag is redrawn last.
  soldier: ({ bag, refId: boxRefId }) =>
    Game.CtrlMgr.CtrlBag!.showPanelBagSelectItem({
      id: boxRefId,
      useType: UseSelectItemType.select_soldier,
      callback: async (soldierRefId) => {
        const answer = await Game.AppNetwork.send('CmdItemUseSoldierBoxReqMsg', { boxRefId, soldierRefId });
        if (!answer) return false;
        await Game.CtrlMgr.CtrlTip.showPanelShowReward([{ refId: soldierRefId, number: 1 }]);
        await moveIn(soldierRefId);
        bag.updateView();
        return true;
      },
    }),
  soldierTypeCompoment: ({ bag, count, refId: boxRefId }) =>
    Game.CtrlMgr.CtrlBag!.showPanelBagSelectItem({
      id: boxRefId,
      useType: UseSelectItemType.select_soldierType,
      callback: async (type) => {
        const isOpened = await Game.CtrlMgr.CtrlUtil.openBox(boxRefId, type, count);
        bag.updateView();
        return isOpened;
      },
    }),
  PanelTechCenter: research,
  PanelTechLevelUp: async () => hasAcademy(FW.G_W('尚未开启科研中心')) && (await Game.CtrlMgr.getCtrlTech())?.showPanelTech(),
  PanelTechBuduiCenter: async (_, { tabName }) => {
    // A tab that isn't in `TROOPS` has no limit of its own and needs just the academy.
    // 'TabTechKeZhi' gives 'bingzhongkezhi', which must be open before the academy is even looked
    // at.
    const limit = TROOPS[tabName];
    if (limit && !Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(limit, true)) return;
    if (hasAcademy(FW.G_W('尚未开启部队中心'))) await (await Game.CtrlMgr.getCtrlTech())?.showPanelTechBuduiCenter(tabName);
  },
};

/** What opens the tabs that strengthen soldiers. */
const TROOPS: Readonly<Record<string, string>> = { TabTechBuJian: 'qianghuabujian', TabTechKeZhi: 'bingzhongkezhi' };

function hasAcademy(tip: string): boolean {
  // Besides answering, this shows the tip when the building is missing, so callers stop without a
  // message of their own.
  const has = !!Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingOKByKey('keyanzhongxin');
  if (!has) Game.showTip(tip);
  return has;
}

/** Goes where an item leads, or lets the player choose what a box gives him. */
export async function follow(use: Use, gotoKey: string): Promise<void> {
  const { CtrlCondition, CtrlUtil } = Game.CtrlMgr;
  if (CtrlUtil.showUseBoxSelect(use.refId, use.count)) return;
  const { tabName = '', view = '' } = Game.RefMgr.RefGoto.getData(gotoKey, false)?.param?.[0] ?? {};
  await (VIEWS[view] ? VIEWS[view](use, { gotoKey, tabName }) : CtrlCondition.onClickGotoKey(gotoKey));
}

/** Opens the first technology that needs the item and can be researched now, or tells why there is none. */
async function research({ refId }: Use, { gotoKey }: Way): Promise<unknown> {
  const { ModelFunctionLimit, ModelPlayer, ModelTech } = Game.ModelMgr;
  const { RefTech, RefTechLevel } = Game.RefMgr;
  if (!ModelFunctionLimit.isFunctionLimitByKey('keyanzhongxin_guide')) return Game.showTip(FW.G_W('科研中心未解锁'));
  if (!hasAcademy(FW.G_W('尚未开启科研中心'))) return undefined;
  const needing = RefTech.getTlRef().filter(({ data }) => data.consumeItem === refId);
  if (!needing.length) return Game.CtrlMgr.CtrlCondition.onClickGotoKey(gotoKey);
  const level = ModelPlayer.getCmdPlayer()?.level ?? 0;
  // This stands if every technology found is marked `noUse`. Otherwise the last one refused
  // decides the tip: at player level 10, one that needs 12 followed by one without a next level
  // ends with the words for the highest level.
  let refusal = FW.G_W('科技升级到最高级');
  for (const { data } of needing) {
    if (data.noUse) continue;
    // The level looked up is the one after the present: level 3 asks for row 4. A technology that
    // the player doesn't have yet counts from `initLevel`. No row means that there is nothing left
    // to research.
    const next = RefTechLevel.getData(
      { id: data.id, level: (ModelTech.getCmdTech(data.id)?.level ?? data.initLevel) + 1 },
      false,
    );
    if (next && next.needPlayerLevel <= level) return void (await Game.CtrlMgr.getCtrlTech())?.showPanelTechLevelUp(data.id);
    refusal = next ? FW.G_W('玩家等级{0}级解锁!', next.needPlayerLevel) : FW.G_W('科技升级到最高级');
  }
  return Game.showTip(refusal);
}
