import { FW } from '../../framework/FW';
import { UseSelectItemType } from '../../script/controller/CtrlUtil';
import { moveIn } from '../../script/controller/hud/gains/moveIn';
import { Game } from '../../script/Game';
import type { Use } from './uses';

/** Views of `RefGoto` that items open themselves. All others are the same for whoever goes there. */
const VIEWS: Readonly<Record<string, (use: Use) => unknown>> = {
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
};

/** Goes where an item leads, or lets the player choose what a box gives him. */
export async function follow(use: Use, gotoKey: string): Promise<void> {
  const { CtrlCondition, CtrlUtil } = Game.CtrlMgr;
  if (CtrlUtil.showUseBoxSelect(use.refId, use.count)) return;
  const view = Game.RefMgr.RefGoto.getData(gotoKey, false)?.param?.[0]?.view ?? '';
  await (VIEWS[view] ? VIEWS[view](use) : CtrlCondition.onClickGotoKey(gotoKey));
}

/** Opens the first technology that needs the item and can be researched now, or tells why there is none. */
async function research({ refId }: Use): Promise<void> {
  const { ModelBaseBuilding, ModelFunctionLimit, ModelPlayer, ModelTech } = Game.ModelMgr;
  const { RefTech, RefTechLevel } = Game.RefMgr;
  if (!ModelFunctionLimit.isFunctionLimitByKey('keyanzhongxin_guide')) return Game.showTip(FW.G_W('科研中心未解锁'));
  if (!ModelBaseBuilding.getCmdBaseBuildingOKByKey('keyanzhongxin')) return Game.showTip(FW.G_W('尚未开启科研中心'));
  const level = ModelPlayer.getCmdPlayer()?.level ?? 0;
  let refusal = FW.G_W('科技升级到最高级');
  for (const { data } of RefTech.getTlRef()) {
    if (data.consumeItem !== refId || data.noUse) continue;
    const next = RefTechLevel.getData(
      { id: data.id, level: (ModelTech.getCmdTech(data.id)?.level ?? data.initLevel) + 1 },
      false,
    );
    if (next && next.needPlayerLevel <= level) return void (await Game.CtrlMgr.getCtrlTech())?.showPanelTechLevelUp(data.id);
    refusal = next ? FW.G_W('玩家等级{0}级解锁!', next.needPlayerLevel) : FW.G_W('科技升级到最高级');
  }
  Game.showTip(refusal);
}
