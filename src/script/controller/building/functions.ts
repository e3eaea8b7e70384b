/*
 * Maps the key of a building's kind to the function that opens what belongs to it. Most entries
 * first await a controller from a feature bundle, which may complete with nothing; the optional
 * call then opens no panel. Two entries choose their target by the player's state.
 */
import type { CmdBaseBuilding } from '../../../netProto/messages';
import { Game } from '../../Game';

/** Where a building's panel leads a player whom the tutorial or a task has sent there. */
export interface GuideGoal {
  readonly gotoId?: number;
  readonly gotoHelp?: number;
}

/**
 * The result is unknown because some entries return promises and others whatever the panel call
 * gives. Entries may leave out parameters that they don't use.
 */
type Open = (id: CmdBaseBuilding['id'] | number, goal?: GuideGoal) => unknown;

/**
 * Shared by three kinds, so the id has to tell the panel which building was meant.
 */
const store: Open = async (id) => (await Game.CtrlMgr.getCtrlSoldierStore())?.showPanelSoldierStore({ id });

/** What buildings open, by the keys of their kinds. */
export const FUNCTIONS: Readonly<Record<string, Open>> = {
  junying: store,
  cheku: store,
  jichang: store,
  xiuligongchang: async () => (await Game.CtrlMgr.getCtrlRepairFactory())?.showPanelRepairFactory(),
  duanzaochang: async () => (await Game.CtrlMgr.getCtrlHeroEquip())?.showPanelHeroEquipZhizuo(),
  // The default lets callers leave out the goal. A gotoHelp of 0 or none becomes false, any other
  // number true.
  keyanzhongxin: async (_, { gotoId, gotoHelp } = {}) => (await Game.CtrlMgr.getCtrlTech())?.showPanelTech(gotoId, !!gotoHelp),
  buduizhongxin: async () => (await Game.CtrlMgr.getCtrlTech())?.showPanelTechBuduiCenter(),
  zhanzhengxueyuan: async () => (await Game.CtrlMgr.getCtrlCommandCollege())?.showPanel(),
  yaunzhengjidi: async () => (await Game.CtrlMgr.getCtrlExpedition())?.showPanelExpedition(),
  zanzhengdating: async () => (await Game.CtrlMgr.getCtrlWarHall())?.showPanelWarHall(),
  shilianchang: async () => (await Game.CtrlMgr.getCtrlTrail())?.showPanelTrail(),
  tongtianta: async () => (await Game.CtrlMgr.getCtrlTower())?.checkShowPanelTower(),
  // This controller belongs to no bundle, so there is nothing to wait for.
  zidongshougeji: () => Game.CtrlMgr.CtrlTaxCenter.showPanelTaxCenter(),
  async yaoqianshu() {
    // Whoever has a free shake came for that
    if (Game.ModelMgr.ModelBaseBuilding.getCmdCmdBaseMoneyTree()?.hasFreeTimes)
      await Game.CtrlMgr.CtrlTaxCenter.showPanelTaxCenterQuickCollection();
    else await (await Game.CtrlMgr.getCtrlMoneyTree())?.showPanelMoneyTreeNotGoto();
  },
  baoshikuangchang: async () => (await Game.CtrlMgr.getCtrlGemMine())?.showPanelGemMineMain(),
  shoucangguan: async () => (await Game.CtrlMgr.getCtrlBaozang())?.showPanelBaozang(),
  shenibaoxiang: async () => (await Game.CtrlMgr.getCtrlBox())?.showPanelBox(),
  zhuangshichengbao: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerOrnamentCity(),
  async jinrongzhongxin() {
    // Without the pay button the gift panel is passed over and the reward is requested directly.
    if (Game.AppSdk.isShowPayBtn()) await (await Game.CtrlMgr.getCtrlShopl())?.showPanelSpecialGift();
    else await Game.ModelMgr.ModelBaseBuilding.getFinancialReward();
  },
};
