import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { CmdBaseSoldierFixResult } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { costsLevel, FixType } from '../../model/city/repairs';
import { insist } from '../../stay/insist';
import { PanelExclusiveRepair } from '../hud/PanelExclusiveRepair';
import { MainCityNpcType } from './com/ComMainCityNpc';
import { NpcAnimotionState } from './system/npc/looks';
import type { SubMainCityNpcWitch } from './system/npc/SubMainCityNpcWitch';

/** Repairs of soldiers, with or without the witch. */
export class SoldierRepair {
  /** The player doesn't want to hear of repairs without loss any more, until the app ends. */
  noTips = false;

  /** Offers a repair without loss if that suits, else repairs. */
  async showPanelExclusiveRepair(id: number, type = FixType.normal, withWitch = true): Promise<void> {
    if (this.isOffered(id)) await FW.GamePanelMgr.addGamePanel(PanelExclusiveRepair, { id, isNeedNpc: withWitch });
    else this.soldierFix(id, type, withWitch);
  }

  private isOffered(id: number): boolean {
    const level = Game.ModelMgr.ModelSoldier.getCmdSoldier(id)?.level ?? 0;
    const repairs = GameCacheMgr.instance.get('CmdAdvert')?.fixSoldierTotalTimes ?? 0;
    return costsLevel(level, repairs) && !this.noTips && Game.AppSdk.isOpenAd;
  }

  /**
   * Nothing while the witch is busy, unless the player has watched a video for it. She doesn't walk to soldiers who stand in the
   * store.
   */
  soldierFix(id: number, type = FixType.normal, withWitch = false): void {
    const witch = Game.CtrlMgr.CtrlMainCity.mainCity?.npc?.getNpc(MainCityNpcType.witch);
    const isFree = !!witch && !witch.isFixBuilding && witch.npcState !== NpcAnimotionState.die;
    if (isFree && withWitch && witch.fixBuilding(id, () => repairBy(witch, id, type))) return;
    if (isFree || type === FixType.exclusive) void repair(id, type);
  }
}

async function repairBy(witch: SubMainCityNpcWitch, id: number, type: FixType): Promise<void> {
  if (!(await repair(id, type))) witch.giveUp(id);
}

/** Whether it begins. */
async function repair(soldierId: number, fixType: FixType): Promise<boolean> {
  const { CtrlMainCity, CtrlMusic } = Game.CtrlMgr;
  const { ModelSoldier } = Game.ModelMgr;
  if (!ModelSoldier.getCmdSoldier(soldierId)) {
    CtrlMainCity.warn('soldierFix cmdSoldier null');
    return false;
  }
  const answer = await insist('CmdBaseMaintenanceFactoryNormalFixReqMsg', { soldierId, fixType });
  if (!answer) return false;
  CtrlMusic.playSound('xiulishibing');
  const { CmdBaseSoldierFixResult_LevelDown_All: all, CmdBaseSoldierFixResult_LevelDown_Part: some } = CmdBaseSoldierFixResult;
  const result: CmdBaseSoldierFixResult = answer.cmdBaseSoldierFixResult;
  if (result === some) Game.showTip(FW.G_W('治疗完成，大于10级的士兵等级-1'));
  else if (result === all) Game.showTip(FW.G_W('治疗完成，士兵等级-1'));
  ModelSoldier.setSoldierFixProgressInfoList(answer.cmdSoldierCacheAppMsg);
  void CtrlMainCity.showBuildingTips(answer.tlBaseBuildingType);
  return true;
}
