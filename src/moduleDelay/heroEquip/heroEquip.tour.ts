import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import type { PanelHeroEquipZhizuo } from './PanelHeroEquipZhizuo';

const forge = () => Game.CtrlMgr.getCtrlHeroEquip();
const worn = () => Game.ModelMgr.ModelItem.getTlCmdEquip().find(({ heroId }) => heroId)!;
/** It may still become better. */
const sabre = () => Game.ModelMgr.ModelItem.getTlCmdEquip().find(({ refId }) => refId === 2_000_113)!;

/** Until the note about them has come. */
const NOTE = 600;
/** The middle of the screen, at which notes point. */
const MIDDLE = { minX: 270, minY: 800, maxX: 370, maxY: 900 };

export const screens: Screens = {
  make: async () => (await forge())?.showPanelHeroEquipZhizuo(),
  evolve: async () => (await forge())?.showPanelHeroEquipTupo(sabre()),
  boost: async () => (await forge())?.showPanelHeroEquipQianghua(worn()),
  refine: async () => (await forge())?.showPanelHeroEquipXilian(worn()),
  made: async () => (await forge())?.showPanelHeroEquipZhizuoResult({ refId: 2_000_121 }),
  evolved: async () => (await forge())?.showPanelHeroEquipTupoResult({ isSuc: true, data: worn() }),
  'not evolved': async () => (await forge())?.showPanelHeroEquipTupoResult({ isSuc: false, data: sabre() }),
  boosted: async () => (await forge())?.showPanelHeroEquipQianghuaResult({ data: worn(), isSuc: true, sucValue: 650 }),
  'not boosted': async () =>
    (await forge())?.showPanelHeroEquipQianghuaResult({ data: worn(), isSuc: false, sucValue: 650, sucValueNew: 700 }),
  material: async () => (await forge())?.showPanelHeroEquipMaterial({ ...MIDDLE, refId: 504_033 }),
  piece: async () => {
    await (await forge())?.showPanelHeroEquipZhizuo();
    const { com } = FW.GamePanelMgr.getRunningGamePanel() as PanelHeroEquipZhizuo;
    await (await forge())?.showPanelHeroEquipAttribute(com.tm('组件_背景', '组件_通用_物品'), { data: worn() });
  },
  // These change what Berta does
  'at work': async () => {
    const { id } = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey('duanzaochang')!;
    await Game.AppNetwork.send('CmdEquipMakeReqMsg', { refId: 2_000_111, baseBuildingId: Number(id) });
    await (await forge())?.showPanelHeroEquipZhizuo();
  },
  'new lines': async () => {
    await Game.AppNetwork.send('CmdEquipRefineReqMsg', { equipId: worn().id, tlLockId: [2] });
    await (await forge())?.showPanelHeroEquipXilian();
    await FW.Task.delay(NOTE);
    await Game.CtrlMgr.CtrlTip.hidePanelTip();
  },
};
