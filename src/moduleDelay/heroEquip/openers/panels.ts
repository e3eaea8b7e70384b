import { FW } from '../../../framework/FW';
import type { PanelClass } from '../../../framework/gsm/GamePanelMgr';
import { opens } from '../../../framework/gsm/opens';
import { Game } from '../../../script/Game';
import type { Component } from '../../../uikit';
import { PanelHeroEquipAttribute } from '../PanelHeroEquipAttribute';
import type { ShownPiece } from '../PanelHeroEquipAttribute';
import type { Wanted } from '../PanelHeroEquipBase';
import { PanelHeroEquipMaterial } from '../PanelHeroEquipMaterial';
import { PanelHeroEquipQianghua } from '../PanelHeroEquipQianghua';
import { PanelHeroEquipQianghuaResult } from '../PanelHeroEquipQianghuaResult';
import { PanelHeroEquipTupo } from '../PanelHeroEquipTupo';
import { PanelHeroEquipTupoResult } from '../PanelHeroEquipTupoResult';
import { PanelHeroEquipXilian } from '../PanelHeroEquipXilian';
import { PanelHeroEquipZhizuo } from '../PanelHeroEquipZhizuo';
import { PanelHeroEquipZhizuoResult } from '../PanelHeroEquipZhizuoResult';
import { FORGE } from '../work';

const WORK_PANELS = [PanelHeroEquipZhizuo, PanelHeroEquipTupo, PanelHeroEquipXilian, PanelHeroEquipQianghua];

export const openers = {
  // ---- Panels in which Berta works. One of them is open at a time ----

  async showPanelHeroEquipZhizuo(wanted?: Wanted): Promise<void> {
    if (!openers.checkLimitOpenPanel()) await showWork(PanelHeroEquipZhizuo, wanted);
  },

  async showPanelHeroEquipTupo(wanted?: Wanted): Promise<void> {
    if (canWorkOnPieces()) await showWork(PanelHeroEquipTupo, wanted);
  },

  async showPanelHeroEquipXilian(wanted?: Wanted): Promise<void> {
    if (canWorkOnPieces()) await showWork(PanelHeroEquipXilian, wanted);
  },

  async showPanelHeroEquipQianghua(wanted?: Wanted): Promise<void> {
    if (canWorkOnPieces()) await showWork(PanelHeroEquipQianghua, wanted);
  },

  async hideAllPanelHeroEquip(): Promise<void> {
    for (const panel of WORK_PANELS) await FW.GamePanelMgr.removeGamePanelByClass(panel);
  },

  /** True if the player has no forge that works, which he is told. */
  checkLimitOpenPanel(): boolean {
    const { ModelBaseBuilding, ModelPlayer } = Game.ModelMgr;
    if (ModelBaseBuilding.getCmdBaseBuildingOKByKey(FORGE)) return false;
    const condition = Game.RefMgr.RefBaseBuildingTypeKey.getData(FORGE)?.condition;
    if (ModelPlayer.isPropertyOKByTlRef(condition, true)) Game.showTip(FW.G_W('先建一座完好的锻造厂'));
    return true;
  },

  checkHaveEquipOpenPanel: (): boolean => Game.ModelMgr.ModelItem.getTlCmdEquip(false).length > 0,

  // ---- What comes over them ----

  /** All about a piece, beside its cell. */
  async showPanelHeroEquipAttribute(cell: Component, params: ShownPiece): Promise<void> {
    const { x: minX, y: minY } = cell.localToGlobal();
    const target = { minX, minY, maxX: minX + cell.width * cell.scaleX, maxY: minY + cell.height * cell.scaleY };
    await FW.GamePanelMgr.removeGamePanelByClass(PanelHeroEquipAttribute);
    await FW.GamePanelMgr.addGamePanel(PanelHeroEquipAttribute, { ...target, params });
  },

  /** Where to find a material, beside its cell. */
  showPanelHeroEquipMaterial: opens(PanelHeroEquipMaterial),

  showPanelHeroEquipZhizuoResult: opens(PanelHeroEquipZhizuoResult),

  showPanelHeroEquipTupoResult: opens(PanelHeroEquipTupoResult),

  showPanelHeroEquipQianghuaResult: opens(PanelHeroEquipQianghuaResult),
};

async function showWork(panel: PanelClass, wanted?: Wanted): Promise<void> {
  await openers.hideAllPanelHeroEquip();
  await FW.GamePanelMgr.addGamePanel(panel, wanted);
}

function canWorkOnPieces(): boolean {
  if (openers.checkLimitOpenPanel()) return false;
  const hasAny = openers.checkHaveEquipOpenPanel();
  if (!hasAny) Game.showTip(FW.G_W('请先制作一件装备'));
  return hasAny;
}

type Panels = typeof openers;

declare module '../CtrlHeroEquip' {
  interface CtrlHeroEquip extends Panels {}
}
