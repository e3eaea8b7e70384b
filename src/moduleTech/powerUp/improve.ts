import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { PowerUpType } from '../../script/model/ModelPowerUp';
import type { PowerUpItem } from '../../script/model/ModelPowerUp';
import { PowerUpLevel } from '../../script/model/powerUp/grades';

const ACADEMY = 'keyanzhongxin';

/** Where things are improved, by their category. */
const PLACES: Partial<Record<number, string>> = {
  [PowerUpType.hero]: 'yingxiongliebiao',
  [PowerUpType.soldier]: 'keyanzhongxinqianghuabujian',
  [PowerUpType.build]: 'zhanzhengxueyuan',
};

/** Leads the player to where he can improve something, or tells why he can't. */
export async function improve(item: PowerUpItem): Promise<void> {
  const { condition, type } = item.ref;
  const isLocked = item.powerUpLevel === PowerUpLevel.Lock;
  if (isLocked && (await Game.CtrlMgr.CtrlCondition.checkLimitByCondition(condition, true))) return;
  if (type === PowerUpType.tech) await research(item, isLocked);
  else await leave(PLACES[type]);
}

async function research({ curValue, maxValue, ref }: PowerUpItem, isLocked: boolean): Promise<void> {
  const { CtrlCondition } = Game.CtrlMgr;
  const hasAcademy = Game.ModelMgr.ModelBaseBuilding.isOpenBuild(ACADEMY);
  if (!hasAcademy && !CtrlCondition.checkBuildOK(ACADEMY, true)) return;
  if (!isLocked && curValue >= maxValue) {
    const next = Game.RefMgr.RefTechLevel.getData({ id: ref.value, level: curValue + 1 }, false);
    return Game.showTip(next ? FW.G_W('提升玩家等级后可继续研究') : FW.G_W('已满级'));
  }
  // It has to be built or repaired first
  if (!hasAcademy) return leave(ACADEMY);
  if (!(await CtrlCondition.checkLimit(ACADEMY, true))) await (await Game.CtrlMgr.getCtrlTech())?.showPanelTechLevelUp(ref.value);
}

/** Whoever is on his way to another place closes the guide. */
async function leave(place: string | undefined): Promise<void> {
  if (place && (await Game.CtrlMgr.CtrlCondition.onClickGotoKey(place))) await Game.CtrlMgr.CtrlPowerUp!.hidePanel();
}
